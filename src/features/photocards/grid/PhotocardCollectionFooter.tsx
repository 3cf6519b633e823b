import type { ReactNode } from 'react';
import { View } from 'react-native';
import { PhotocardGridSkeleton } from './PhotocardGridSkeleton';

interface PhotocardCollectionFooterProps {
  isFetchingNextPage: boolean;
  columns: number;
  /** Shown while no page is on its way. */
  children?: ReactNode;
}

/** What stands below rows of cards. */
export function PhotocardCollectionFooter({ isFetchingNextPage, columns, children }: PhotocardCollectionFooterProps) {
  if (isFetchingNextPage) return <PhotocardGridSkeleton compact columns={columns} />;
  return children ?? <View style={{ height: 20 }} />;
}
