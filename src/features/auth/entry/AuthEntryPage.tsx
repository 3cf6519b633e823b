import { useState } from 'react';
import { useAuthStartupReady } from '@/core/startup/ready';
import { useDiscoveryStore } from '@/features/engagement/discoveryStore';
import { DiscoveryStories } from '@/features/engagement/tour/DiscoveryStories';
import { AuthEntryActions } from './AuthEntryActions';

/** What a guest sees first: once per device the intro tour, then the ways in. */
export function AuthEntryPage() {
  const isStartupReady = useAuthStartupReady();
  const isTourDisplayed = useDiscoveryStore((state) => state.displayed);
  const [phase, setPhase] = useState<'pending' | 'stories' | 'auth'>('pending');

  // Decided once: the tour counts as displayed from its first scene on.
  if (phase === 'pending' && isStartupReady) setPhase(isTourDisplayed ? 'auth' : 'stories');

  if (phase === 'stories') return <DiscoveryStories source="first_open" onFinish={() => setPhase('auth')} />;
  return phase === 'auth' ? <AuthEntryActions /> : null;
}
