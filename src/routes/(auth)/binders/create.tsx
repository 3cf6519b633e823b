export { CreateBinderPage as default } from '@/features/library/binders/CreateBinderPage';
