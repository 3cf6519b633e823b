import { Separator, SizableText, styled, View, YStack } from 'tamagui';
import { REPORT_COMMENT_MAX_LENGTH } from '@/domain/enums/reports';
import { AppTextArea } from '@/ui/forms/AppTextArea';
import { BareButton } from '@/ui/forms/BareButton';

export interface ReasonOption<Reason extends string> {
  value: Reason;
  label: string;
}

interface ReportFormFieldsProps<Reason extends string> {
  reason: Reason | undefined;
  onReasonChange: (reason: Reason) => void;
  reasonLabel: string;
  reasonOptions: readonly ReasonOption<Reason>[];
  comment: string;
  onCommentChange: (comment: string) => void;
  commentLabel: string;
  commentPlaceholder: string;
}

const FieldLabel = styled(SizableText, { size: '3', fontWeight: '600' });

/** The reasons of a report and its comment. */
export function ReportFormFields<Reason extends string>({
  reason,
  onReasonChange,
  reasonLabel,
  reasonOptions,
  comment,
  onCommentChange,
  commentLabel,
  commentPlaceholder,
}: ReportFormFieldsProps<Reason>) {
  return (
    <>
      <YStack role="radiogroup" aria-label={reasonLabel} gap="1-5">
        <FieldLabel aria-hidden>{reasonLabel}</FieldLabel>
        {reasonOptions.map(({ value, label }) => (
          <ReasonRow key={value} label={label} isChosen={value === reason} onPress={() => onReasonChange(value)} />
        ))}
      </YStack>
      <Separator borderColor="borderMuted" />
      <YStack gap="1-5">
        <FieldLabel aria-hidden>{commentLabel}</FieldLabel>
        <AppTextArea
          aria-label={commentLabel}
          placeholder={commentPlaceholder}
          value={comment}
          onChangeText={onCommentChange}
          maxLength={REPORT_COMMENT_MAX_LENGTH}
          rows={4}
          minH={108}
          textAlignVertical="top"
        />
        <SizableText size="2" color="textMuted" self="flex-end">
          {`${comment.length}/${REPORT_COMMENT_MAX_LENGTH}`}
        </SizableText>
      </YStack>
    </>
  );
}

function ReasonRow({ label, isChosen, onPress }: { label: string; isChosen: boolean; onPress: () => void }) {
  return (
    <BareButton
      role="radio"
      aria-checked={isChosen}
      minH={48}
      justify="flex-start"
      gap="3"
      px="3"
      py="1-5"
      rounded="3"
      borderWidth={1}
      borderColor={isChosen ? 'primary' : 'borderMuted'}
      bg={isChosen ? 'color3' : 'surfaceSubtle'}
      onPress={onPress}
    >
      <View
        width={20}
        height={20}
        rounded={10}
        borderWidth={isChosen ? 6 : 1.5}
        borderColor={isChosen ? 'primary' : 'textSubtle'}
      />
      <SizableText flex={1} size="4" lineHeight="20px" fontWeight={isChosen ? '700' : '400'} textAlign="left">
        {label}
      </SizableText>
    </BareButton>
  );
}
