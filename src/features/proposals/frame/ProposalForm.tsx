/*
 * Draws the form shared by the catalogue kinds and decides when it may be sent. The caller owns
 * the kind's own fields and passes their values in as `details`; name and picture live here and
 * join those values for the validity check and the submission. The kind supplies texts and
 * validation, the draft supplies the starting values, and the submission hook does the sending and
 * reports its progress and error.
 */
import type { LucideIcon } from 'lucide-react-native';
import { type ReactNode, useState } from 'react';
import { Separator, YStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Proposal } from '@/domain/enums/proposals';
import { ScanPageBody } from '@/features/scan/ScanPage';
import type { PickedImage } from '@/platform/image-picker/types';
import { AppInput } from '@/ui/forms/AppInput';
import { FormAlert } from '@/ui/forms/FormAlert';
import { MainButton } from '@/ui/forms/MainButton';
import { BusyIcon } from '@/ui/refresh/BusyIcon';
import { Note } from '@/ui/text/Note';
import type { ProposalDraft } from './CatalogueProposalScreenFrame';
import { ProposalField } from './fields/ProposalField';
import { ProposalImageField } from './fields/ProposalImageField';
import type { ProposalKind, StoredProposal } from './ProposalKind';
import { ProposalRightsStatus } from './ProposalRightsStatus';
import type { CreationRights } from './queries';
import { applyProposalDependencyStatus, catalogueProposalIsReady, type LinkedRecord } from './readiness';
import { useCatalogueProposalSubmission } from './useCatalogueProposalSubmission';

interface ProposalFormProps<Details> {
  kind: ProposalKind<Details>;
  /**
   * `stored` decides the mode: with it the form edits, without it a new record is proposed.
   */
  draft: ProposalDraft<StoredProposal>;
  /** The values of the kind's own fields. */
  details: Details;
  /**
   * Used for readiness, the button's label and, for a new record, the status line above the
   * button.
   */
  rights: CreationRights;
  /** The records that have to be published before this one. */
  links?: LinkedRecord[];
  /** A rule beyond the kind's `isValid` forbids submitting. */
  isBlocked?: boolean;
  /** What the catalogue has under the typed name. Not drawn for an edit. */
  renderMatches: (name: string) => ReactNode;
  submitIcon?: LucideIcon;
  /** The kind's own fields: those above the picture, and those below. */
  aboveImage?: ReactNode;
  children?: ReactNode;
}

/** The form of every kind. It holds the name and the picture, so typing a name redraws none of the other fields. */
export function ProposalForm<Details>({
  kind,
  draft,
  details,
  rights,
  links = [],
  isBlocked = false,
  renderMatches,
  submitIcon,
  aboveImage,
  children,
}: ProposalFormProps<Details>) {
  const { t } = useAppTranslation();
  const { resource, texts } = kind;
  const { stored } = draft;
  // Only the first render reads these. A later `stored` or `initialName` doesn't overwrite what
  // has been typed; a stored name wins over one from the link.
  const [name, setName] = useState(stored?.name ?? draft.initialName ?? '');
  // Null means that nothing new is picked, so an edit keeps showing the stored picture.
  const [cover, setCover] = useState<PickedImage | null>(null);
  const { handleSubmit, isSubmitting, submissionError } = useCatalogueProposalSubmission(kind, draft);

  const editing = stored !== undefined;
  // Tests the type, not truthiness, so a revision of 0 counts. An edit without a revision shows
  // the unavailable alert below.
  const hasRevision = typeof stored?.proposalRevision === 'number';
  // True for a kind without picture texts. Otherwise a picked or a stored picture will do: an edit
  // with a stored picture passes untouched, a new record with nothing picked doesn't.
  const hasImage = !texts.image || Boolean(cover ?? stored?.image);
  const isValid = kind.isValid({ ...details, name, publicId: stored?.publicId ?? `${resource}-placeholder` });
  const isReady = catalogueProposalIsReady({ editing, hasEditContext: hasRevision, rights });
  // `isSubmitting` belongs here so that the button is disabled while a submission runs and a
  // second press can't send the same values again.
  const canSubmit = hasImage && isValid && !isBlocked && isReady && !isSubmitting;
  // Picks the label of a new record's button and nothing else: it doesn't enter `canSubmit`, and
  // an edit has its own label.
  const isAddedAtOnce = applyProposalDependencyStatus(rights.data, links) === Proposal.Approved;

  return (
    <ScanPageBody showsEnd={Boolean(submissionError)}>
      <Note>{t(texts.intro)}</Note>
      <ProposalField label={t('common.name')} required>
        <AppInput
          aria-label={t('common.name')}
          placeholder={t(texts.namePlaceholder)}
          autoCapitalize={resource === 'album' ? 'sentences' : 'words'}
          maxLength={128}
          value={name}
          onChangeText={setName}
        />
        {/* Has its room from the start: the fields below must not move when matches arrive. */}
        {!editing && (
          <YStack minH={44} justify="center">
            {renderMatches(name)}
          </YStack>
        )}
      </ProposalField>
      {aboveImage}
      {texts.image && (
        <ProposalImageField texts={texts.image} image={cover} existingImageUri={stored?.image} onChange={setCover} />
      )}
      {children}
      {children ? <Separator borderColor="borderMuted" /> : null}

      {!editing && !isSubmitting && <ProposalRightsStatus request={rights} checkingMessage={t(texts.checkingRights)} />}
      {editing && !hasRevision && <FormAlert>{t('scan.editProposalUnavailable')}</FormAlert>}
      {submissionError ? <FormAlert>{submissionError}</FormAlert> : null}
      <ProposalSubmitButton
        label={editing ? t('scan.saveProposalChanges') : t(isAddedAtOnce ? texts.add : texts.propose)}
        icon={submitIcon}
        canSubmit={canSubmit}
        isSubmitting={isSubmitting}
        onSubmit={handleAsyncAction(() => handleSubmit({ name, cover, details }), 'catalogue-proposal.submit')}
      />
    </ScanPageBody>
  );
}

interface ProposalSubmitButtonProps {
  label: string;
  icon?: LucideIcon;
  canSubmit: boolean;
  isSubmitting: boolean;
  onSubmit: () => void;
}

/**
 * While a submission runs, the busy icon takes the place of the kind's icon. The label stays, and
 * `aria-busy` tells screen readers what the icon shows.
 */
function ProposalSubmitButton({ label, icon, canSubmit, isSubmitting, onSubmit }: ProposalSubmitButtonProps) {
  return (
    <MainButton icon={isSubmitting ? BusyIcon : icon} disabled={!canSubmit} aria-busy={isSubmitting} onPress={onSubmit}>
      {label}
    </MainButton>
  );
}
