import { router } from 'expo-router';

/** Leaves for one of the tabs. A push would lay a second set of tabs over the first. */
export function openTab(path: string): void {
  if (router.canDismiss()) router.dismissTo(path);
  else router.replace(path);
}
