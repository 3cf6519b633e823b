// This is the one door to the cached image view.
// oxlint-disable-next-line no-restricted-imports
import { Image, type ImageProps } from 'expo-image';
import { useRef } from 'react';
import { retryLater } from './retryLater';

/** What a picture understands on the phone and in the browser alike. */
export interface PictureProps extends Pick<
  ImageProps,
  'accessibilityRole' | 'accessibilityLabel' | 'contentFit' | 'onLoad' | 'onLoadEnd' | 'onError' | 'style' | 'testID'
> {
  source: { uri?: string } | { uri?: string }[];
  /** The first address of the source. A view that is given another one shows nothing of its last picture. */
  url: string | undefined;
  /** Fade-in in milliseconds. */
  transition: number;
  contentPosition: 'center' | 'top' | 'bottom' | 'left' | 'right';
}

export function Picture({ url, onError, ...props }: PictureProps) {
  const view = useRef<Image>(null);
  return (
    <Image
      {...props}
      ref={view}
      onError={(event) => {
        retryLater(url, () => void view.current?.reloadAsync());
        onError?.(event);
      }}
      recyclingKey={url}
      // Scrolling back finds the pictures decoded; by itself the view only remembers their files.
      cachePolicy="memory-disk"
    />
  );
}

/** Fetches pictures that will be shown later, perhaps without a connection. One that fails is tried again then. */
export function preloadPictures(urls: string[]): void {
  Image.prefetch(urls, 'disk').catch(() => {});
}
