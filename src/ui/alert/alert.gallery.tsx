/*
 * Shows a destructive confirmation and prints its answer beside the button that asked. The press
 * starts a function that waits for the promise of the dialog and then stores a text. Until the
 * first answer that text is empty.
 */
import { useState } from 'react';
import { SizableText, XStack } from 'tamagui';
import { Button } from '@/ui/forms/Button';
import type { GallerySection } from '@/ui/gallery';
import { useConfirm } from './useConfirm';

function ConfirmSample() {
  const confirm = useConfirm();
  const [outcome, setOutcome] = useState('');
  const ask = async () => {
    const isConfirmed = await confirm({
      title: 'Remove this goal?',
      message: 'Your cards stay in your collection.',
      confirmText: 'Remove',
      isDestructive: true,
    });
    // Cancelling lands here too, because the promise then resolves to false and doesn't reject.
    setOutcome(isConfirmed ? 'Goal removed' : 'Goal kept');
  };
  return (
    <XStack items="center" gap="3">
      <Button onPress={() => void ask()}>Remove a goal</Button>
      <SizableText color="textMuted">{outcome}</SizableText>
    </XStack>
  );
}

export const sections: GallerySection[] = [{ title: 'Confirmation', render: ConfirmSample }];
