import type { ImageSourcePropType } from 'react-native';
import type { AlternateIconName } from '@/platform/app-icon/types';

export const APP_ICON_CATEGORIES = ['basic', 'seasons'] as const;

export type AppIcon = {
  id: string;
  category: (typeof APP_ICON_CATEGORIES)[number];
  /** Null for the app's main icon. */
  nativeName: AlternateIconName | null;
  preview: ImageSourcePropType;
};

export const DEFAULT_ICON_ID = 'default';

export const APP_ICONS: AppIcon[] = [
  { id: DEFAULT_ICON_ID, category: 'basic', nativeName: null, preview: require('../../../../assets/face/icon.png') },
  { id: 'dark', category: 'basic', nativeName: 'Dark', preview: require('../../../../assets/face/alternate/dark.png') },
  {
    id: 'light',
    category: 'basic',
    nativeName: 'Light',
    preview: require('../../../../assets/face/alternate/light.png'),
  },
  { id: 'gold', category: 'basic', nativeName: 'Gold', preview: require('../../../../assets/face/alternate/gold.png') },
  {
    id: 'spring',
    category: 'seasons',
    nativeName: 'Spring',
    preview: require('../../../../assets/face/alternate/spring.png'),
  },
  {
    id: 'summer',
    category: 'seasons',
    nativeName: 'Summer',
    preview: require('../../../../assets/face/alternate/summer.png'),
  },
  {
    id: 'autumn',
    category: 'seasons',
    nativeName: 'Autumn',
    preview: require('../../../../assets/face/alternate/autumn.png'),
  },
  {
    id: 'winter',
    category: 'seasons',
    nativeName: 'Winter',
    preview: require('../../../../assets/face/alternate/winter.png'),
  },
];
