import type { ComponentType } from 'react';
import type { BrandIconProps } from './brandIcons';

export type IconRenderer = ComponentType<{ size?: number; color?: string }>;

/** Makes of a brand's mark an icon that is drawn like those of the icon set. Call it once, outside any component. */
export function IconWrapper(Icon: ComponentType<BrandIconProps>): IconRenderer {
  return function WrappedIcon({ size = 20, color }) {
    return <Icon width={size} height={size} color={color} />;
  };
}
