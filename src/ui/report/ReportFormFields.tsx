/*
 * Draws the reasons of a report as a radio group and, below a separator, a comment field with a
 * length limit. It holds no draft of its own: the chosen reason and the text come in as props, and
 * a press or an edit goes straight back out through the two callbacks.
 */
import { Separator, YStack } from 'tamagui';
import { REPORT_COMMENT_MAX_LENGTH } from '@/domain/enums/reports';
import { RadioRow } from '@/ui/choices/RadioRow';
import { CountedTextField } from '@/ui/forms/CountedTextField';
import { FieldLabel } from '@/ui/forms/FieldLabel';

export interface ReasonOption<Reason extends string> {
  /**
   * Serves as the row's React key and decides which row is chosen, so it must be unique among the
   * options.
   */
  value: Reason;
  label: string;
}

interface ReportFormFieldsProps<Reason extends string> {
  /**
   * While this is undefined, no row is chosen.
   */
  reason: Reason | undefined;
  onReasonChange: (reason: Reason) => void;
  reasonLabel: string;
  reasonOptions: readonly ReasonOption<Reason>[];
  comment: string;
  onCommentChange: (comment: string) => void;
  commentLabel: string;
  commentPlaceholder: string;
}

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
          <RadioRow key={value} label={label} isChosen={value === reason} onPress={() => onReasonChange(value)} />
        ))}
      </YStack>
      <Separator borderColor="borderMuted" />
      <CountedTextField
        label={commentLabel}
        placeholder={commentPlaceholder}
        value={comment}
        onChangeText={onCommentChange}
        maxLength={REPORT_COMMENT_MAX_LENGTH}
      />
    </>
  );
}
