import CalendarDays from 'lucide-react-native/icons/calendar-days';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { MemberDetail } from '@/domain/records/catalogue';
import { formatDate } from '@/ui/dates/formatDate';
import { Badge } from '@/ui/text/Badge';
import { Heading } from '@/ui/text/Heading';
import { HeadlineFact } from '../detail/HeadlineFact';
import { LinkRow } from '../detail/LinkRow';
import { byName } from '../detail/order';
import { getPositionsLabel } from '../detail/positionsLabel';
import { useDetailPrefetchIntent } from '../useDetailPrefetchIntent';

type Affiliation = MemberDetail['artists'][number];

const currentFirst = (a: Affiliation, b: Affiliation) =>
  Number(Boolean(a.leaveDate)) - Number(Boolean(b.leaveDate)) || byName(a.artist, b.artist);

export function MemberOverview({ member: { birthDate, artists } }: { member: MemberDetail }) {
  const { t } = useAppTranslation();
  return (
    <>
      <HeadlineFact icon={CalendarDays} label={t('member.birthdate')} value={formatDate(birthDate, 'PP') || '?'} />
      {artists.length > 0 && (
        <YStack gap="2">
          <Heading level={2}>{t('member.affiliations')}</Heading>
          {[...artists].sort(currentFirst).map((affiliation) => (
            <MemberAffiliationCard key={`${affiliation.artist.id} ${affiliation.joinDate}`} affiliation={affiliation} />
          ))}
        </YStack>
      )}
    </>
  );
}

function MemberAffiliationCard({ affiliation }: { affiliation: Affiliation }) {
  const { t } = useAppTranslation();
  const { openArtist } = useDetailPrefetchIntent();
  const { artist, positions, joinDate, leaveDate } = affiliation;
  const dates = [
    joinDate && `${t('member.joined')} ${formatDate(joinDate, 'PP')}`,
    leaveDate && `${t('member.left')} ${formatDate(leaveDate, 'PP')}`,
  ];
  return (
    <LinkRow
      record={artist}
      badge={leaveDate ? null : <Badge tone="success" label={t('member.active')} />}
      lines={[getPositionsLabel(t, positions), dates.filter(Boolean).join(' • ')]}
      onPress={() => openArtist(artist.publicId, 'member_overview_artist_card')}
    />
  );
}
