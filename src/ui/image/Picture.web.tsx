import type { CSSProperties } from 'react';
import { StyleSheet } from 'react-native';
import type { PictureProps } from './Picture';
import { retryLater } from './retryLater';

/** Runs once for each new element. A picture that the browser still holds is there at once. */
function hideUntilLoaded(image: HTMLImageElement | null) {
  if (image && !image.complete) image.style.opacity = '0';
}

/** Fades only where it can be seen: lists load ahead, and every fade takes a drawing layer of its own. */
function show(image: HTMLImageElement, milliseconds: number) {
  const { top, bottom } = image.getBoundingClientRect();
  if (bottom > 0 && top < window.innerHeight) image.style.transition = `opacity ${milliseconds}ms`;
  image.style.opacity = '';
}

/** The browser's own image element. It fades without a second render, since a scrolled list draws many a second. */
export function Picture({
  url,
  transition,
  contentFit,
  contentPosition,
  style,
  accessibilityLabel = '',
  testID,
  onLoad,
  onLoadEnd,
  onError,
}: PictureProps) {
  return (
    <img
      // A fresh element, since a used one goes on showing its last picture until the next has loaded.
      key={url}
      ref={hideUntilLoaded}
      src={url}
      alt={accessibilityLabel}
      data-testid={testID}
      draggable={false}
      style={{
        // The box alone decides the size, as on the phone.
        position: 'absolute',
        ...(StyleSheet.flatten(style) as CSSProperties),
        objectFit: contentFit,
        objectPosition: contentPosition,
      }}
      onLoad={({ currentTarget: image }) => {
        show(image, transition);
        const { currentSrc, naturalWidth, naturalHeight } = image;
        const source = { url: currentSrc, width: naturalWidth, height: naturalHeight, mediaType: null };
        onLoad?.({ cacheType: 'none', source });
        onLoadEnd?.();
      }}
      onError={({ currentTarget: image }) => {
        retryLater(url, () => {
          if (image.isConnected && url) image.src = url;
        });
        onError?.({ error: `Failed to load image from url: ${url}` });
        onLoadEnd?.();
      }}
    />
  );
}

export function preloadPictures(urls: string[]): void {
  for (const url of urls) new Image().src = url;
}
