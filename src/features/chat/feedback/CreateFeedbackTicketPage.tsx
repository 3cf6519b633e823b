/*
 * A form for a new feedback ticket: its kind, subject and message are local state and are sent
 * through one mutation. The mutation's state drives the rest: while it is pending the button is
 * busy, and once it holds the created ticket the button stays disabled and that ticket's page
 * takes the place of the form. Success and failure are announced by the mutation hook, so nothing
 * here handles an error.
 */
import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import {
  type FeedbackTicketType,
  feedbackTicketTypes,
  TICKET_MESSAGE_MAX_LENGTH,
  TICKET_SUBJECT_MAX_LENGTH,
} from '@/domain/enums/feedback';
import { AboveKeyboard, FormScrollView } from '@/platform/keyboard';
import { Chip } from '@/ui/choices/Chip';
import { AppInput } from '@/ui/forms/AppInput';
import { CountedTextField } from '@/ui/forms/CountedTextField';
import { FieldLabel } from '@/ui/forms/FieldLabel';
import { MainButton } from '@/ui/forms/MainButton';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { BusyIcon } from '@/ui/refresh/BusyIcon';
import { useCreateFeedbackTicket } from './mutations';

/**
 * Extra room asked of the scroll view on account of the submit bar, which is its sibling and not
 * part of its content. The number isn't measured, so a change to the bar's padding or button may
 * call for another one.
 */
const SUBMIT_BAR_HEIGHT = 80;

export function CreateFeedbackTicketPage() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const { bottom } = useSafeAreaInsets();
  const { mutate, isPending, data: created } = useCreateFeedbackTicket();
  const [type, setType] = useState<FeedbackTicketType>('bug');
  const [subject, setSubject] = useState('');
  const [content, setContent] = useState('');
  // Both fields need more than spaces: a subject of three spaces trims to an empty text and leaves
  // the button disabled. `created` keeps it disabled after success, because the form can stay
  // mounted under another screen until it has focus again, and a second press would ask for a
  // second ticket.
  const canSubmit = subject.trim() !== '' && content.trim() !== '' && !isPending && !created;

  // Another screen may lie on top by then. The ticket waits until this one is back.
  useFocusEffect(
    useCallback(() => {
      // Runs when the page gains focus, and also when `created` arrives while it has focus.
      // Replacing the form means that going back from the ticket doesn't lead to a form that was
      // already sent.
      if (created) navigate(routes.feedbackDetail(created.id), { method: 'replace' });
    }, [created, navigate]),
  );

  const submit = () => mutate({ type, subject: subject.trim(), content: content.trim() });

  return (
    <YStack flex={1}>
      <FormScrollView extraRoom={SUBMIT_BAR_HEIGHT}>
        <YStack gap="4" p={16}>
          <YStack role="radiogroup" aria-label={t('feedback.create.typeLabel')} gap="1">
            <FieldLabel aria-hidden>{t('feedback.create.typeLabel')}</FieldLabel>
            <XStack flexWrap="wrap" columnGap="2">
              {feedbackTicketTypes.map((option) => (
                <Chip
                  key={option}
                  role="radio"
                  label={t(`feedback.type.${option}`)}
                  selected={option === type}
                  onPress={() => setType(option)}
                />
              ))}
            </XStack>
          </YStack>
          <YStack gap="1-5">
            <FieldLabel aria-hidden>{t('feedback.create.subjectLabel')}</FieldLabel>
            <AppInput
              aria-label={t('feedback.create.subjectLabel')}
              placeholder={t('feedback.create.subjectPlaceholder')}
              value={subject}
              onChangeText={setSubject}
              maxLength={TICKET_SUBJECT_MAX_LENGTH}
            />
          </YStack>
          <CountedTextField
            label={t('feedback.create.messageLabel')}
            placeholder={t('feedback.create.messagePlaceholder')}
            value={content}
            onChangeText={setContent}
            maxLength={TICKET_MESSAGE_MAX_LENGTH}
            rows={6}
            minH={140}
          />
        </YStack>
      </FormScrollView>
      <AboveKeyboard>
        <YStack
          bg="background"
          p={16}
          pb={getBottomSafeAreaPadding({ bottomInset: bottom })}
          borderTopWidth={1}
          borderColor="borderMuted"
        >
          <MainButton
            icon={isPending ? BusyIcon : undefined}
            disabled={!canSubmit}
            aria-busy={isPending}
            onPress={submit}
          >
            {t('feedback.create.submit')}
          </MainButton>
        </YStack>
      </AboveKeyboard>
    </YStack>
  );
}
