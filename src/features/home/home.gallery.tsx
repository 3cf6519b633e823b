/*
 * Shows both looks of the social links, banner and inline, in one gallery section.
 */
import type { GallerySection } from '@/ui/gallery';
import { FollowUsCard } from './cards/FollowUsCard';

export const sections: GallerySection[] = [
  {
    title: 'Social networks',
    render: () => (
      <>
        <FollowUsCard />
        <FollowUsCard variant="inline" />
      </>
    ),
  },
];
