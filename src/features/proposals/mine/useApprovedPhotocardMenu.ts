import { noop, useQueryClient } from '@tanstack/react-query';
import { useCallback, useRef, useState } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useStillHere } from '@/core/navigation/useStillHere';
import type { Photocard } from '@/domain/records/photocards';
import { photocardSingleQueryOptions } from '@/features/photocards/queries';
import { playImpactHaptic } from '@/platform/haptics';
import { useToast } from '@/ui/toast/useToast';

/** The menu of an accepted card, which has to be loaded first: one card at a time. */
export function useApprovedPhotocardMenu() {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const queryClient = useQueryClient();
  const isStillHere = useStillHere();
  const [photocard, setPhotocard] = useState<Photocard>();
  const [isOpen, setIsOpen] = useState(false);
  const [loadingId, setLoadingId] = useState<string>();
  const isLoading = useRef(false);

  const open = useCallback(
    async (photocardId: string) => {
      if (isLoading.current) return;
      isLoading.current = true;
      playImpactHaptic('medium');
      setLoadingId(photocardId);
      try {
        const options = photocardSingleQueryOptions(photocardId);
        // Without a connection it fails, instead of opening whenever one comes back.
        const card = await queryClient.fetchQuery({ ...options, staleTime: 0, networkMode: 'always' }).catch(noop);
        // A copy from before the review says that the card can't be collected yet, but is better than none.
        const known = card ?? queryClient.getQueryData(options.queryKey);
        if (!known) throw new Error('The photocard could not be loaded');
        if (!isStillHere()) return;
        setPhotocard(known);
        setIsOpen(true);
      } catch {
        const title = t('scan.proposalPhotocardLoadError');
        toast({ title, preset: 'error', haptic: 'error' });
      } finally {
        isLoading.current = false;
        setLoadingId(undefined);
      }
    },
    [isStillHere, queryClient, t, toast],
  );

  return { photocard, isOpen, setIsOpen, loadingId, open };
}
