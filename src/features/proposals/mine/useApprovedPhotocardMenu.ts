import { useQueryClient } from '@tanstack/react-query';
import { useCallback, useRef, useState } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Photocard } from '@/domain/records/photocards';
import { photocardSingleQueryOptions } from '@/features/photocards/queries';
import { playImpactHaptic } from '@/platform/haptics';
import { useToast } from '@/ui/toast/useToast';

/** The menu of an accepted card, which has to be loaded first: one card at a time. */
export function useApprovedPhotocardMenu() {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const queryClient = useQueryClient();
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
        // Without a connection it fails, instead of opening whenever one comes back.
        const now = { staleTime: Infinity, networkMode: 'always' } as const;
        setPhotocard(await queryClient.fetchQuery({ ...photocardSingleQueryOptions(photocardId), ...now }));
        setIsOpen(true);
      } catch {
        const title = t('scan.proposalPhotocardLoadError', 'Could not open this photocard.');
        toast({ title, preset: 'error', haptic: 'error' });
      } finally {
        isLoading.current = false;
        setLoadingId(undefined);
      }
    },
    [queryClient, t, toast],
  );

  return { photocard, isOpen, setIsOpen, loadingId, open };
}
