/*
 * Turns the parameters of the address into a binder page, or into an error when they don't form a
 * valid link. A link with a target first goes through `PhysicalBinderDestination`, which receives
 * `renderPage` as its child function.
 */
import { useLocalSearchParams } from 'expo-router';
import { ErrorState } from '@/ui/states/ErrorState';
import type { FoundBinderTarget } from '../locations/destination';
import { PhysicalBinderDestination } from '../locations/PhysicalBinderDestination';
import { BinderDetailPage } from './BinderDetailPage';
import { parseBinderLink } from './binderLink';

export function BinderDetailRoute() {
  const link = parseBinderLink(useLocalSearchParams());
  if (!link) return <ErrorState />;

  // The key mounts the page anew for another binder, so that edits and an open picker don't carry
  // over.
  const renderPage = (target?: FoundBinderTarget) => (
    <BinderDetailPage key={link.binderId} binderId={link.binderId} target={target} />
  );
  if (!link.target) return renderPage();
  return <PhysicalBinderDestination target={link.target}>{renderPage}</PhysicalBinderDestination>;
}
