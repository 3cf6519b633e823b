import { Platform } from 'react-native';

/** Tells a screen reader whether a button is on. A button of the web can't be "selected", nor one of Android "pressed". */
export const describeActive = (isActive: boolean) =>
  Platform.OS === 'web' ? { 'aria-pressed': isActive } : { 'aria-selected': isActive };
