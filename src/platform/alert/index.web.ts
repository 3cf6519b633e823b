export { AlertHost } from './AlertHost';
export { enqueueAlert as showAlert } from './alertQueue';
