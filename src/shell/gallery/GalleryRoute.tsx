import { lazy, Suspense } from 'react';

// Loaded on demand: nobody else should wait for it.
const GalleryPage = lazy(() => import('./GalleryPage'));

export const GalleryRoute = () => (
  <Suspense fallback={null}>
    <GalleryPage />
  </Suspense>
);
