export { ToastHost } from './ToastHost';
export { dismissToasts, showToast } from './toastStack';
