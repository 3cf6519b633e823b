export { UnknownPathPage as default } from '@/shell/UnknownPathPage';
