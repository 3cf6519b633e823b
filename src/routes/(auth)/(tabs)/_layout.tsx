export { TabsLayout as default } from '@/shell/TabsLayout';
// The top bar draws what the service sends, and is part of no screen.
export { ScreenErrorBoundary as ErrorBoundary } from '@/shell/ScreenErrorBoundary';
