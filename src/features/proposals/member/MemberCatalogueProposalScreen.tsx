/*
 * Collects a new or edited member: aliases, birth date, artists, an affiliation card for each
 * artist, and a main artist. All these values sit in one object, which starts from the draft and
 * is changed by merging partial updates. The chosen artists steer the rest: their ids go into the
 * question of creation rights, and they decide which cards and main artist options appear.
 */
import { XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { MemberDetail } from '@/domain/records/catalogue';
import { OptionSelect } from '@/ui/forms/OptionSelect';
import {
  CatalogueProposalScreenFrame,
  type CatalogueProposalScreenProps,
  type ProposalDraft,
} from '../frame/CatalogueProposalScreenFrame';
import { CatalogueProposalDuplicateWarning } from '../frame/duplicates/CatalogueProposalDuplicateWarning';
import { ArtistsField } from '../frame/fields/ArtistsField';
import { DateField } from '../frame/fields/DateField';
import { LinesField } from '../frame/fields/LinesField';
import { ProposalField } from '../frame/fields/ProposalField';
import { ProposalForm } from '../frame/ProposalForm';
import { useCreationRights } from '../frame/queries';
import { useFormValues } from '../frame/useFormValues';
import { AffiliationCard } from './AffiliationCard';
import {
  chooseArtists,
  getArtistFields,
  getInitialMemberDetails,
  type MemberDetails,
  memberProposal,
} from './memberProposal';

export function MemberCatalogueProposalScreen(props: CatalogueProposalScreenProps) {
  return (
    <CatalogueProposalScreenFrame<MemberDetail> kind={memberProposal} {...props}>
      {(draft) => <MemberProposalFields draft={draft} />}
    </CatalogueProposalScreenFrame>
  );
}

/**
 * A component of its own because its state starts from the draft, which exists only inside the
 * frame's callback, and hooks can't be called there.
 */
function MemberProposalFields({ draft }: { draft: ProposalDraft<MemberDetail> }) {
  const { t } = useAppTranslation();
  // The draft is read once, when this component mounts. A later draft would not replace what the
  // user has typed.
  const [member, change] = useFormValues(() => getInitialMemberDetails(draft));
  const artistIds = member.artists.map(({ id }) => id);
  // Choosing or dropping an artist asks for the rights anew, while a mere change of order doesn't,
  // as the hook sorts the ids for its key. Unlike for an album, the question is asked even with no
  // artist chosen.
  const rights = useCreationRights('member', artistIds);

  // Artists are changed through chooseArtists rather than set directly, since the choice may touch
  // more than the list. Each card writes only the entry under its artist's id, and the spread of
  // artistFields keeps the others. The cards are keyed by that id too, so a card's own search text
  // stays with its artist when the list changes.
  return (
    <ProposalForm
      kind={memberProposal}
      draft={draft}
      details={member}
      rights={rights}
      links={member.artists}
      renderMatches={(name) => <CatalogueProposalDuplicateWarning entity="MEMBER" name={name} />}
      aboveImage={
        <LinesField
          label={t('scan.memberAliases')}
          placeholder={t('scan.memberAliasesPlaceholder')}
          maxLength={13_000}
          value={member.aliases}
          onChangeText={(aliases) => change({ aliases })}
        />
      }
    >
      <DateField
        label={t('member.birthdate')}
        value={member.birthDate}
        onChange={(birthDate) => change({ birthDate })}
      />
      <ArtistsField
        label={t('scan.memberArtists')}
        placeholder={t('scan.memberArtistsPlaceholder')}
        firstArtistId={draft.initialArtist?.id}
        maxSelections={100}
        values={member.artists}
        onSelect={(artists) => change(chooseArtists(member, artists))}
      />
      {member.artists.map(({ id, name }) => (
        <AffiliationCard
          key={id}
          artistName={name}
          fields={getArtistFields(member, id)}
          onChange={(fields) => change({ artistFields: { ...member.artistFields, [id]: fields } })}
        />
      ))}
      <MainArtistField member={member} onChange={(mainArtistId) => change({ mainArtistId })} />
    </ProposalForm>
  );
}

/** An option's value can't be the empty text. */
const NO_MAIN_ARTIST = 'none';

/**
 * Offers only the artists chosen above, plus the option for none. The form stores no main artist
 * as empty text, so it is turned into NO_MAIN_ARTIST for the select and back again on change. With
 * no artists chosen the select is disabled, as none would be its only option.
 */
function MainArtistField({ member, onChange }: { member: MemberDetails; onChange: (artistId: string) => void }) {
  const { t } = useAppTranslation();
  return (
    <ProposalField label={t('scan.memberMainArtist')} optional>
      <XStack>
        <OptionSelect
          ariaLabel={t('scan.memberMainArtist')}
          value={member.mainArtistId || NO_MAIN_ARTIST}
          options={[
            { value: NO_MAIN_ARTIST, label: t('scan.noMainArtist') },
            ...member.artists.map(({ id, name }) => ({ value: id, label: name })),
          ]}
          disabled={member.artists.length === 0}
          onChange={(value) => onChange(value === NO_MAIN_ARTIST ? '' : value)}
        />
      </XStack>
    </ProposalField>
  );
}
