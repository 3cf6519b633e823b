/*
 * Draws one button for each entry of `actions`, and each opens the proposal route for its resource
 * with this artist's id. The artist's own proposal status decides whether they can be pressed and
 * whether a notice stands below them.
 */
import Plus from 'lucide-react-native/icons/plus';
import { SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { Artist } from '@/domain/records/catalogue';
import { Button } from '@/ui/forms/Button';
import { getCatalogueProposalStatus } from '../proposalStatus';

/**
 * `as const` keeps the resources and label keys as literal types, so a misspelt one can fail the
 * type check instead of passing as any string.
 */
const actions = [
  { resource: 'album', labelKey: 'scan.proposeAlbumTitle' },
  { resource: 'member', labelKey: 'scan.proposeMemberTitle' },
] as const;

/** The ways to propose an album or a member that the catalogue lacks for this artist. */
export function ArtistCatalogueProposalActions({ artist: { id, proposal } }: { artist: Artist }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const { selectable, label: notice } = getCatalogueProposalStatus(proposal, t('artist.proposedRelationsPending'));
  // Both buttons grow from a width of 150, so they share a line only where 300 and the gap fit,
  // and wrap otherwise.
  return (
    <YStack gap="2">
      <XStack flexWrap="wrap" gap="2">
        {actions.map(({ resource, labelKey }) => (
          <Button
            key={resource}
            variant="outlined"
            size="sm"
            grow={1}
            minW={150}
            minH={44}
            px="2"
            icon={Plus}
            disabled={!selectable}
            aria-disabled={!selectable}
            onPress={() => navigate(routes.scanCatalogueProposal(resource, { id }))}
          >
            {t(labelKey)}
          </Button>
        ))}
      </XStack>
      {notice ? (
        <SizableText role="status" aria-live="polite" size="2" lineHeight="18px" color="textMuted">
          {notice}
        </SizableText>
      ) : null}
    </YStack>
  );
}
