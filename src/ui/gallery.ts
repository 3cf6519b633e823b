import type { ReactNode } from 'react';

/** One entry of the page that shows every shared component in all its states. */
export type GallerySection = { title: string; render: () => ReactNode };
