/*
 * Draws the marks of four services as single-colour vector icons. Each exported icon only supplies
 * its outline; one shared component turns that into an SVG and settles the colour. Size and other
 * SVG props pass through it untouched.
 */
import Svg, { Path, type SvgProps } from 'react-native-svg';
import { useTheme } from 'tamagui';

/**
 * The colour is narrowed to a plain string, since it is looked up among the names above and then
 * used as the fill.
 */
export type BrandIconProps = Omit<SvgProps, 'color'> & { color?: string };

/** What the kit's buttons pass for "the colour of the text". The phone's drawings know neither. */
const TEXT_COLOR_NAMES = new Set(['currentColor', '$color']);

/**
 * Path and colour are taken out of the props, so that the rest can be spread on the SVG. A real
 * colour such as "#ff0000" becomes the fill; "$color", "currentColor" or none at all gives the
 * theme's text colour.
 */
function BrandMark({ path, color, ...props }: BrandIconProps & { path: string }) {
  const theme = useTheme();
  return (
    <Svg viewBox="0 0 24 24" {...props}>
      <Path d={path} fillRule="evenodd" fill={color && !TEXT_COLOR_NAMES.has(color) ? color : theme.color.val} />
    </Svg>
  );
}

export const XIcon = (props: BrandIconProps) => (
  <BrandMark
    {...props}
    path="M18.24 2.25h3.31l-7.23 8.26 8.5 11.24h-6.65l-5.21-6.82-5.97 6.82H1.68l7.73-8.84L1.25 2.25h6.83l4.71 6.23zm-1.16 17.52h1.83L7.08 4.13H5.12z"
  />
);

/**
 * The even-odd rule cuts the holes. The frame is 2.2 wide (3.2 - 1) and so is the ring (5.5 -
 * 3.3): a point in the ring lies inside three outlines and is filled, one in the middle inside
 * four and stays empty.
 */
export const InstagramIcon = (props: BrandIconProps) => (
  <BrandMark
    {...props}
    path="M7.5 1h9A6.5 6.5 0 0 1 23 7.5v9a6.5 6.5 0 0 1-6.5 6.5h-9A6.5 6.5 0 0 1 1 16.5v-9A6.5 6.5 0 0 1 7.5 1zm0 2.2a4.3 4.3 0 0 0-4.3 4.3v9a4.3 4.3 0 0 0 4.3 4.3h9a4.3 4.3 0 0 0 4.3-4.3v-9a4.3 4.3 0 0 0-4.3-4.3zM12 6.5a5.5 5.5 0 1 1 0 11 5.5 5.5 0 0 1 0-11zm0 2.2a3.3 3.3 0 1 0 0 6.6 3.3 3.3 0 0 0 0-6.6zm5.7-3.7a1.3 1.3 0 1 1 0 2.6 1.3 1.3 0 0 1 0-2.6z"
  />
);

export const TikTokIcon = (props: BrandIconProps) => (
  <BrandMark
    {...props}
    path="M12.5 1h3.7a5.3 5.3 0 0 0 5.3 5.3V10a9 9 0 0 1-5.3-1.7v7.8a6.9 6.9 0 1 1-5.9-6.83v3.8a3.2 3.2 0 1 0 2.2 3.03z"
  />
);

export const DiscordIcon = (props: BrandIconProps) => (
  <BrandMark
    {...props}
    path="M20.32 4.37a19.8 19.8 0 0 0-4.93-1.52c-.22.39-.45.87-.63 1.29a18.3 18.3 0 0 0-5.52 0c-.18-.42-.42-.9-.64-1.29a19.7 19.7 0 0 0-4.93 1.53C.53 9.05-.32 13.58.1 18.09a19.9 19.9 0 0 0 6.07 3.05c.49-.66.92-1.37 1.29-2.11-.71-.27-1.39-.6-2.03-.98l.5-.38a14.2 14.2 0 0 0 12.14 0l.5.38c-.64.38-1.32.71-2.03.98.37.74.8 1.45 1.29 2.11a19.8 19.8 0 0 0 6.07-3.05c.5-5.21-.84-9.7-3.58-13.72zM8.02 15.33c-1.18 0-2.16-1.08-2.16-2.42s.96-2.42 2.16-2.42 2.18 1.1 2.16 2.42c0 1.34-.96 2.42-2.16 2.42zm7.97 0c-1.18 0-2.15-1.08-2.15-2.42s.95-2.42 2.15-2.42 2.18 1.1 2.16 2.42c0 1.34-.95 2.42-2.16 2.42z"
  />
);
