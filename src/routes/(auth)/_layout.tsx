export { AuthLayout as default, unstable_settings } from '@/shell/AuthLayout';
