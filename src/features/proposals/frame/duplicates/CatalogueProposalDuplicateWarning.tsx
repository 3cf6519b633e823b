/*
 * Searches the catalogue for records that resemble the typed name and offers them for a look. The
 * name is debounced before it reaches the query, and the query's state then selects a checking
 * line, a retry, nothing at all, or the matches. Matches go to `PossibleMatches` twice: as names
 * for its short line and as full rows for its sheet. Pressing a row's button navigates to that
 * record's page.
 */
import { SizableText, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { CatalogueProposalStatusBadge } from '@/features/catalogue/CatalogueProposalStatusBadge';
import { BareButton } from '@/ui/forms/BareButton';
import { AppImage } from '@/ui/image/AppImage';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { getInitial } from '@/ui/image/initial';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { useDebouncedValue } from '@/ui/timing/useDebouncedValue';
import { FormHint } from '../../FormHint';
import { SEARCH_DELAY_MS } from '../fields/useRestedSearch';
import { CheckingLine } from '../ProposalRightsStatus';
import { type DuplicateEntity, getCatalogueProposalMatchDetails, type MatchRecord } from './matchDetails';
import { PossibleMatches } from './PossibleMatches';
import { useCatalogueProposalDuplicates } from './queries';

const MAX_MATCHES = 5;
/**
 * Shared by the frame and the picture in it, so a row keeps its measure whether it shows an image
 * or an initial.
 */
const THUMBNAIL = { width: 52, height: 52 };

/**
 * Looked up by `entity` and called with a record's public id, not its `id`. A new
 * `DuplicateEntity` needs a page here.
 */
const pages = { ARTIST: routes.artist, ALBUM: routes.album, MEMBER: routes.member, LABEL: routes.label };

/** Lists the records that may be the one being proposed. It only informs, and never holds a submission back. */
export function CatalogueProposalDuplicateWarning({ entity, name }: { entity: DuplicateEntity; name: string }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  // The query sees a name only after typing has rested for `SEARCH_DELAY_MS`, so not every
  // keystroke starts a search.
  const matches = useCatalogueProposalDuplicates(entity, useDebouncedValue(name, SEARCH_DELAY_MS));

  // `isLoading` holds only for a fetch without data, so a refetch in the background leaves the
  // matches on screen.
  if (matches.isLoading) return <CheckingLine message={t('scan.checkingPossibleDuplicates')} />;
  // An error after an earlier success falls through to the list, as the matches already loaded are
  // still of use.
  if (matches.isError && !matches.data) {
    return (
      <XStack items="center" gap="2">
        <FormHint flex={1} color="warningText">
          {t('scan.duplicateSearchUnavailable')}
        </FormHint>
        <RetryButton
          circular
          variant="quiet"
          aria-label={t('retry')}
          disabled={matches.isFetching}
          onRetry={matches.refetch}
        />
      </XStack>
    );
  }
  // Covers an empty answer as well as no data yet, for example while the query is idle or paused.
  if (!matches.data?.length) return null;
  // Cut once, before both uses, so the short line and the sheet show the same records. Of eight
  // matches, the first five appear in the order of the answer.
  const records = matches.data.slice(0, MAX_MATCHES);

  return (
    <PossibleMatches
      title={t('scan.possibleDuplicates')}
      hint={t('scan.possibleDuplicatesHint')}
      names={records.map(({ name }) => name)}
    >
      {records.map((record) => (
        <MatchRow key={record.id} record={record} onOpen={() => navigate(pages[entity](record.publicId))} />
      ))}
    </PossibleMatches>
  );
}

/**
 * One match in the sheet: picture or initial, name, details and status, then the button that opens
 * it.
 */
function MatchRow({ record, onOpen }: { record: MatchRecord; onOpen: () => void }) {
  const { t } = useAppTranslation();
  const image = resolveImageForSurface('grid', record.imageVariants, record.image);
  // Without details the join gives an empty string, and the hint below is left out.
  const details = getCatalogueProposalMatchDetails(record).join(' · ');

  // The button shows the same words in each row, so its `aria-label` adds the record's name to
  // tell them apart.
  return (
    <XStack items="center" gap="3">
      <View {...THUMBNAIL} items="center" justify="center" overflow="hidden" rounded={8} bg="surfaceStrong">
        {image ? (
          <AppImage uri={image} containerStyle={THUMBNAIL} />
        ) : (
          <SizableText size="6" fontWeight="700" color="textMuted" aria-hidden>
            {getInitial(record.name)}
          </SizableText>
        )}
      </View>
      <YStack flex={1} minW={0} gap="0-5">
        <SizableText size="4" lineHeight="20px" fontWeight="600" numberOfLines={1}>
          {record.name}
        </SizableText>
        {details ? <FormHint numberOfLines={2}>{details}</FormHint> : null}
        <CatalogueProposalStatusBadge proposal={record.proposal} />
      </YStack>
      <BareButton
        aria-label={`${t('scan.viewCatalogueEntry')}: ${record.name}`}
        minH={44}
        maxW={96}
        rounded="3"
        onPress={onOpen}
      >
        <SizableText size="3" lineHeight="18px" fontWeight="600" color="primary" text="right" shrink={1}>
          {t('scan.viewCatalogueEntry')}
        </SizableText>
      </BareButton>
    </XStack>
  );
}
