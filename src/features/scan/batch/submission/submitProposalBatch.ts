import { apiClient } from '@/core/api/client';
import type { Photocard } from '@/domain/records/photocards';
import { uploadScanImage } from '../../photos/uploadScanImage';
import type { ContributionFailure, ContributionItem, ContributionStatus } from '../contributionItem';
import { acceptsEvent, type ContributionItemEvent, transitionContributionItem } from '../itemMachine';
import { classifySubmissionFailure, pausesBatch, SignedOutError } from './classifySubmissionFailure';

const PHOTOS_IN_FLIGHT = 2;

export type SubmissionIntent = { type: 'RESUME' } | { type: 'RETRY'; itemIds: readonly string[] };

/** The items that a run picked up, by how they stand at its end. */
export type BatchSubmissionResult = { successfulIds: string[]; failedIds: string[]; pendingIds: string[] };

async function createPhotocard({ proposalBody, clientSubmissionId, uploadKey }: ContributionItem): Promise<string> {
  const body = { ...proposalBody, clientSubmissionId, imageKey: uploadKey };
  const { data } = await apiClient.post<Partial<Pick<Photocard, 'id'>> | null>('/photocards', body);
  if (typeof data?.id !== 'string' || !data.id) throw new Error('The answer names no photocard');
  return data.id;
}

/** Carries a pending item through upload and creation, and gives it back submitted or failed. */
async function submitProposalItem(
  pendingItem: ContributionItem,
  onUpdate: (item: ContributionItem) => void,
  isSignedIn: () => boolean = () => true,
): Promise<ContributionItem> {
  let item = pendingItem;
  const send = (event: ContributionItemEvent) => {
    item = transitionContributionItem(item, event);
    onUpdate(item);
  };
  const asOwner = <Answer>(request: (item: ContributionItem) => Promise<Answer>) =>
    isSignedIn() ? request(item) : Promise.reject(new SignedOutError());

  send({ type: 'START' });
  try {
    if (item.status === 'uploading') send({ type: 'UPLOADED', image: await asOwner(uploadScanImage) });
    if (item.status === 'creating') send({ type: 'CREATED', photocardId: await asOwner(createPhotocard) });
  } catch (error) {
    send({
      type: 'FAILED',
      failure: classifySubmissionFailure(error, item.status === 'uploading' ? 'upload' : 'create'),
    });
  }
  return item;
}

interface BatchSubmission {
  items: readonly ContributionItem[];
  intent?: SubmissionIntent;
  onItemUpdate?: (item: ContributionItem) => void;
  onBatchPause?: (reason: ContributionFailure) => void;
  /** Once the batch is discarded or replaced, no further photo starts and nothing is reported. */
  isCurrent?: () => boolean;
  /** Asked before each request, so that none goes out in the name of the device's next user. */
  isSignedIn?: () => boolean;
}

/** One pass over the items that take the intent. A failure stops only its own photo, unless all would share it. */
export async function submitProposalBatch({
  items,
  intent = { type: 'RESUME' },
  onItemUpdate,
  onBatchPause,
  isCurrent = () => true,
  isSignedIn,
}: BatchSubmission): Promise<BatchSubmissionResult> {
  const pickedUp = new Map<string, ContributionItem>();
  const report = (item: ContributionItem) => {
    pickedUp.set(item.id, item);
    if (isCurrent()) onItemUpdate?.(item);
  };

  for (const item of items) {
    const isMeant = intent.type === 'RESUME' || intent.itemIds.includes(item.id);
    if (!isMeant || !item.proposalBody || !acceptsEvent(item, intent.type)) continue;
    const pendingItem = transitionContributionItem(item, { type: intent.type });
    if (pendingItem === item) pickedUp.set(item.id, item);
    else report(pendingItem);
  }

  const queue = [...pickedUp.values()];
  let isPaused = false;
  const takeNext = () => (!isPaused && isCurrent() ? queue.shift() : undefined);

  async function work() {
    for (let item = takeNext(); item; item = takeNext()) {
      const { lastError } = await submitProposalItem(item, report, isSignedIn);
      if (!lastError || !pausesBatch(lastError)) continue;
      isPaused = true;
      if (isCurrent()) onBatchPause?.(lastError);
    }
  }
  await Promise.all(Array.from({ length: PHOTOS_IN_FLIGHT }, work));

  const idsWith = (status: ContributionStatus) =>
    [...pickedUp.values()].filter((item) => item.status === status).map(({ id }) => id);
  return { successfulIds: idsWith('submitted'), failedIds: idsWith('failed'), pendingIds: idsWith('pending') };
}
