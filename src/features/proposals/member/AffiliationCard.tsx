/*
 * Edits a member's time with one artist: join date, leave date and positions. The parent holds the
 * values, and each change hands it a full copy of the fields with one replaced. Positions are
 * stored as keys but shown and searched by their translated names. The list of known positions is
 * read in one request and filtered here, without asking the service again.
 */
import { useState } from 'react';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { MultiSelectField } from '@/ui/forms/MultiSelectField';
import { Heading } from '@/ui/text/Heading';
import { DateField } from '../frame/fields/DateField';
import { ProposalField } from '../frame/fields/ProposalField';
import { toQueryFieldProps } from '../frame/fields/toQueryFieldProps';
import type { MemberArtistFields } from './memberProposal';
import { useMemberPositionOptions } from './queries';

interface AffiliationCardProps {
  artistName: string;
  fields: MemberArtistFields;
  onChange: (fields: MemberArtistFields) => void;
}

/** When the member belonged to one artist, and as what. */
export function AffiliationCard({ artistName, fields, onChange }: AffiliationCardProps) {
  const { t } = useAppTranslation();
  return (
    <YStack role="group" aria-label={artistName} gap="3" p="3" rounded={12} borderWidth={1} borderColor="borderMuted">
      <Heading level={2} fontSize="5" lineHeight="22px">
        {artistName}
      </Heading>
      <DateField
        label={t('scan.memberJoinDate')}
        value={fields.joinDate}
        onChange={(joinDate) => onChange({ ...fields, joinDate })}
      />
      <DateField
        label={t('scan.memberLeaveDate')}
        value={fields.leaveDate}
        onChange={(leaveDate) => onChange({ ...fields, leaveDate })}
      />
      <PositionsField positions={fields.positions} onChange={(positions) => onChange({ ...fields, positions })} />
    </YStack>
  );
}

/**
 * Only the search text is kept here. The chosen positions come from the parent and go back to it
 * as keys, so translated names never reach the stored values.
 */
function PositionsField({ positions, onChange }: { positions: string[]; onChange: (positions: string[]) => void }) {
  const { t } = useAppTranslation();
  const [search, setSearch] = useState('');
  const known = useMemberPositionOptions();

  // Builds the translation key from the position's key: "Main Vocal" becomes
  // member.positions.main_vocal. The label goes along as the second argument; without one, the key
  // itself does.
  const toOption = (key: string, label = key) => ({
    id: key,
    name: t(`member.positions.${key.toLowerCase().replace(/\s+/g, '_')}`, label),
  });
  // Empty until the positions are read. Chosen keys that are not found in it still get an option
  // of their own from toOption, so a selection stays visible while the list loads or if it lacks
  // them.
  const options = known.data?.map(({ key, label }) => toOption(key, label)) ?? [];

  // Chosen values are looked up in the full list, not the filtered one, so a search can't change
  // how they are named. The search ignores case and outer spaces: " VOC " finds "Main Vocal".
  // ProposalField gets no label because the select draws its own.
  return (
    <ProposalField optional>
      <MultiSelectField
        {...toQueryFieldProps(known)}
        label={t('scan.memberPositions')}
        placeholder={t('scan.memberPositionsPlaceholder')}
        values={positions.map((key) => options.find(({ id }) => id === key) ?? toOption(key))}
        options={options.filter(({ name }) => name.toLowerCase().includes(search.trim().toLowerCase()))}
        searchValue={search}
        onSearchChange={setSearch}
        onSelect={(chosen) => onChange(chosen.map(({ id }) => id))}
      />
    </ProposalField>
  );
}
