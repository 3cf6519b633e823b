import { useEffect, useEffectEvent, useId, useLayoutEffect, useRef } from 'react';
// oxlint-disable-next-line no-restricted-imports -- runs in browsers only, which need no other look, and lies below `ui`
import { Button, SizableText, XStack, YStack } from 'tamagui';
import { onBackButton } from '../back-button';
import { ignoreDoubleTap } from '../second-tap';
import { answerAlert, type QueuedAlert } from './alertQueue';
import { getDismissButton } from './dismissButton';
import type { AlertButton } from './types';

const MAX_LABEL_LENGTH_IN_ROW = 12;

/** What a sheet or dialog below would take for a press, a step or an Escape outside of itself, and close. */
const outsideEvents = ['pointerdown', 'focusin', 'keydown'] as const;
const stopPropagation = (event: Event) => event.stopPropagation();

/** The browser's own modal dialog: above everything else, and it holds and gives back the focus by itself. */
export function AlertDialog({ alert }: { alert: QueuedAlert }) {
  const dialog = useRef<HTMLDialogElement>(null);
  const id = useId();
  const { title, message, buttons } = alert;
  const mainButton = getMainButton(buttons);
  const fitsInRow = buttons.length < 3 && buttons.every(({ text }) => text.length <= MAX_LABEL_LENGTH_IN_ROW);

  const dismiss = () => {
    const button = getDismissButton(buttons);
    if (button) answerAlert(alert.id, button);
  };
  const handleBack = useEffectEvent(() => {
    dismiss();
    return true;
  });
  useEffect(() => onBackButton(() => handleBack()), []);

  // In the layout phase, since the browser gives the focus back only if the dialog closes before it is removed.
  useLayoutEffect(() => {
    const element = dialog.current;
    if (!element) return;
    for (const type of outsideEvents) element.addEventListener(type, stopPropagation);
    element.showModal();
    ignoreDoubleTap();
    return () => {
      element.close();
      ignoreDoubleTap();
    };
  }, []);

  return (
    <dialog
      ref={dialog}
      role="alertdialog"
      aria-labelledby={`${id}-title`}
      aria-describedby={message ? `${id}-message` : undefined}
      style={coverStyle}
      onCancel={(event) => {
        event.preventDefault();
        dismiss();
      }}
    >
      <YStack
        width="100%"
        maxW={340}
        gap="4"
        p="4"
        rounded="7"
        bg="background"
        borderWidth={1}
        borderColor="borderMuted"
      >
        <YStack gap="1-5">
          <SizableText id={`${id}-title`} role="heading" aria-level={2} fontSize="6" fontWeight="700">
            {title}
          </SizableText>
          {message ? (
            <SizableText id={`${id}-message`} color="textMuted" whiteSpace="pre-wrap">
              {message}
            </SizableText>
          ) : null}
        </YStack>
        <XStack gap="2" flexDirection={fitsInRow ? 'row' : 'column'}>
          {buttons.map((button) => (
            <Button
              key={button.text}
              {...getButtonLook(button, button === mainButton)}
              grow={fitsInRow ? 1 : 0}
              flexBasis={fitsInRow ? 0 : 'auto'}
              onPress={() => answerAlert(alert.id, button)}
            >
              {button.text}
            </Button>
          ))}
        </XStack>
      </YStack>
    </dialog>
  );
}

/** What the alert is there for; none when it offers a choice between equals. */
function getMainButton(buttons: readonly AlertButton[]): AlertButton | undefined {
  const answers = buttons.filter(({ style }) => style !== 'cancel');
  const harmless = answers.filter(({ style }) => style !== 'destructive');
  const [button, other] = harmless.length > 0 ? harmless : answers;
  return other ? undefined : button;
}

function getButtonLook({ style }: AlertButton, isMain: boolean) {
  const isDestructive = style === 'destructive';
  if (isMain) return { theme: isDestructive ? 'danger' : 'active' } as const;
  return { variant: 'outlined', color: isDestructive ? 'danger' : 'color' } as const;
}

/** Takes presses even while a dialog below has switched them off for the page. */
const coverStyle = {
  pointerEvents: 'auto',
  position: 'fixed',
  inset: 0,
  boxSizing: 'border-box',
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  width: '100%',
  height: '100%',
  maxWidth: 'none',
  maxHeight: 'none',
  padding: 24,
  border: 'none',
  background: 'rgba(0, 0, 0, 0.5)',
} as const;
