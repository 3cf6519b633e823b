/*
 * Defines the icon ids, their groups and preview pictures, and turns an id into the name the
 * launcher takes. Ids derive from the native names, so a new one fails type checking until
 * ICON_ASSETS has its picture; APP_ICONS has no such check and needs the id added by hand.
 */
import type { ImageSourcePropType } from 'react-native';
import { launcherIcon } from '@/platform/app-icon';
import type { AlternateIconName } from '@/platform/app-icon/types';

export const DEFAULT_ICON_ID = 'default';

export const APP_ICON_CATEGORIES = ['basic', 'seasons'] as const;

type AlternateIconId = Lowercase<AlternateIconName>;
export type AppIconId = typeof DEFAULT_ICON_ID | AlternateIconId;

export const APP_ICONS: Record<(typeof APP_ICON_CATEGORIES)[number], AppIconId[]> = {
  basic: [DEFAULT_ICON_ID, 'dark', 'light', 'gold'],
  seasons: ['spring', 'summer', 'autumn', 'winter'],
};

export const ICON_ASSETS: Record<AppIconId, ImageSourcePropType> = {
  default: require('../../../../assets/face/icon.png'),
  dark: require('../../../../assets/face/alternate/dark.png'),
  light: require('../../../../assets/face/alternate/light.png'),
  gold: require('../../../../assets/face/alternate/gold.png'),
  spring: require('../../../../assets/face/alternate/spring.png'),
  summer: require('../../../../assets/face/alternate/summer.png'),
  autumn: require('../../../../assets/face/alternate/autumn.png'),
  winter: require('../../../../assets/face/alternate/winter.png'),
};

/**
 * Undoes the lower-casing: 'dark' becomes 'Dark'. A native name with a second capital would not
 * survive this, and the cast would hide the mismatch.
 */
const getNativeIconName = (id: AlternateIconId) => (id.charAt(0).toUpperCase() + id.slice(1)) as AlternateIconName;

/** Fails when the launcher refuses. */
export const applyAppIcon = (id: AppIconId) => launcherIcon.set(id === DEFAULT_ICON_ID ? null : getNativeIconName(id));
