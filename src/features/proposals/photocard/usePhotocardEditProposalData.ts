import { useQuery } from '@tanstack/react-query';
import { useRoute } from 'expo-router';
import { fillPhotocard } from '@/core/api/fillPhotocard';
import type { Photocard } from '@/domain/records/photocards';
import type { PhotocardProposalEditContext } from '@/domain/records/proposals';
import { photocardSingleQueryOptions } from '@/features/photocards/queries';
import { usePhotocardProposalEditContext } from '../queries';
import { useFirstAnswer } from '../useFirstAnswer';
import type { FormSource } from './formState';

/** What the form was filled from. It stays as it was then, whatever is fetched later. */
export interface ChangeSubject extends FormSource {
  /** The card as the catalogue has it: a change is the difference to this one. */
  basePhotocard: Photocard;
  /** The collector's own proposal, when one is edited. */
  proposal?: PhotocardProposalEditContext & { id: string };
}

type Params = Partial<Record<'initialPhotocardId' | 'submissionType' | 'proposalId', string | string[]>>;

function readProposalAddress({ submissionType, proposalId }: Params) {
  const isKnown = submissionType === 'change' || submissionType === 'creation';
  return isKnown && proposalId && typeof proposalId === 'string'
    ? ({ submissionType, proposalId } as const)
    : undefined;
}

/** Loads what the route names: a proposal of the collector's own, or else the card. */
export function usePhotocardEditProposalData() {
  const params: Params = useRoute().params ?? {};
  const photocardId = String(params.initialPhotocardId);
  const address = readProposalAddress(params);

  const editContextQuery = usePhotocardProposalEditContext(address?.submissionType, address?.proposalId);
  const photocardQuery = useQuery(photocardSingleQueryOptions(address ? '' : photocardId));

  const readSubject = (): ChangeSubject | undefined => {
    // An old copy of the card fills the form only when no new one is to be had.
    const photocard = photocardQuery.isFetching ? undefined : photocardQuery.data;
    if (!address) return photocard && { photocard, basePhotocard: photocard };
    if (!editContextQuery.data?.basePhotocard) return undefined;
    const { basePhotocard, draftPhotocard, proposedPayload } = editContextQuery.data;
    const proposal = { ...editContextQuery.data, id: address.proposalId };
    return {
      photocard: fillPhotocard(draftPhotocard),
      basePhotocard: fillPhotocard(basePhotocard),
      proposedPayload,
      proposal,
    };
  };

  return {
    photocardId,
    isEditingProposal: address !== undefined,
    request: address ? editContextQuery : photocardQuery,
    subject: useFirstAnswer(readSubject()),
  };
}
