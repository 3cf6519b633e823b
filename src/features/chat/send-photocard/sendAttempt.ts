export type PhotocardSendAttempt = { clientMessageId: string; intent: string };

/** Two sends with the same intent are the same message. */
export const getPhotocardSendIntent = (photocardId: string, recipientId: string, note: string): string =>
  JSON.stringify([photocardId, recipientId, note.trim()]);

/** A repeat keeps its id: the first try may have arrived, with only its answer lost. */
export const resolvePhotocardSendAttempt = (
  previous: PhotocardSendAttempt | undefined,
  intent: string,
  createId: () => string,
): PhotocardSendAttempt => (previous?.intent === intent ? previous : { clientMessageId: createId(), intent });
