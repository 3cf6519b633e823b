export { BinderDetailRoute as default } from '@/features/library/binder-view/BinderDetailRoute';
