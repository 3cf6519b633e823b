/*
 * Supplies two gallery sections for trying out by hand the messages that the app can show. Each
 * section's render function gives a column of buttons: those for toasts go through the useToast
 * hook, those for alerts call showAlert directly. The texts are samples, so a press shows a
 * message and changes no binder, card or setting.
 */
import { router } from 'expo-router';
import { YStack } from 'tamagui';
import { routes } from '@/core/navigation/routes';
import { showAlert } from '@/platform/alert';
import { Button } from '@/ui/forms/Button';
import type { GallerySection } from '@/ui/gallery';
import { useToast } from './useToast';

/**
 * A component of its own, because useToast is a hook and may run only while a component renders,
 * whereas a section's `render` is a plain function.
 */
function ToastButtons() {
  const { toast, dismissAll } = useToast();
  // The first button names no preset and no duration, so the hook fills in 'done' and 2 seconds.
  return (
    <YStack gap="3">
      <Button onPress={() => toast({ title: 'Saved', haptic: 'success' })}>Done</Button>
      <Button
        onPress={() =>
          toast({
            title: 'Error',
            message: 'The card could not be added to your binder. Please try again.',
            preset: 'error',
            haptic: 'error',
          })
        }
      >
        Failed, with a message
      </Button>
      <Button onPress={() => toast({ title: 'Link copied', preset: 'none' })}>Plain</Button>
      <Button variant="outlined" onPress={dismissAll}>
        Close all
      </Button>
    </YStack>
  );
}

export const sections: GallerySection[] = [
  { title: 'Toasts', render: () => <ToastButtons /> },
  {
    title: 'Alerts',
    render: () => (
      <YStack gap="3">
        <Button onPress={() => showAlert({ title: 'Unable to sync language', message: 'Please try again.' })}>
          Note
        </Button>
        <Button
          onPress={() =>
            showAlert({
              title: 'Delete this binder?',
              message: 'Its cards stay in your collection.',
              buttons: [
                { text: 'Cancel', style: 'cancel' },
                { text: 'Delete', style: 'destructive' },
              ],
            })
          }
        >
          Question
        </Button>
        <Button
          onPress={() =>
            showAlert({
              title: 'Leave without saving?',
              buttons: [
                { text: 'Save and quit', onPress: () => showAlert({ title: 'Saved' }) },
                { text: 'Quit without saving', style: 'destructive' },
                { text: 'Cancel', style: 'cancel' },
              ],
            })
          }
        >
          Three answers
        </Button>
        <Button
          onPress={() => {
            // Nothing waits for an answer here: the route changes in the same press, which shows
            // how an alert fares when the screen beneath it is replaced.
            showAlert({ title: 'Proposal sent' });
            router.push(routes.home());
          }}
        >
          Note on the way out
        </Button>
      </YStack>
    ),
  },
];
