export { AlertHost } from './AlertHost';
export { cancelAlerts, enqueueAlert as showAlert } from './alertQueue';
