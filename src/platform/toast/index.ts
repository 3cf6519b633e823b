export { ToastHost } from './ToastHost';
export { dismissToasts, showToast, useToastsAtTop } from './toastStack';
