import type { ReactNode } from 'react';
import type { Photocard } from '@/domain/records/photocards';

interface DmPhotocardPickerSheetProps {
  photocard: Photocard;
  open: boolean;
  onOpenChange: (open: boolean) => void;
  /** The kind of list that the card was sent from, for analytics; "single" outside any. */
  contextSource: string;
}

/** Where a collector will choose whom to send a card to. It shows nothing as long as the app has no chat. */
export const DmPhotocardPickerSheet: (props: DmPhotocardPickerSheetProps) => ReactNode = () => null;
