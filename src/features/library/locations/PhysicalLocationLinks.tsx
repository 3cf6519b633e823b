/*
 * Groups a card's locations by binder and draws a button for each one, which navigates to the
 * binder route for that location and card. Names and order both come from the list as given;
 * nothing is sorted here.
 */
import MapPin from 'lucide-react-native/icons/map-pin';
import { SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { PhysicalLocation } from '@/domain/records/binders';
import { Button } from '@/ui/forms/Button';

interface PhysicalLocationLinksProps {
  locations: readonly PhysicalLocation[];
  photocardId: string;
}

/** A card's places, binder by binder. Each opens its binder at that slot. */
export function PhysicalLocationLinks({ locations, photocardId }: PhysicalLocationLinksProps) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  // A map keeps one entry per binder, in order of first appearance. Locations in binders A, B, A
  // thus give two groups, A with two buttons and then B with one.
  const binderNames = new Map(locations.map(({ binderId, binderName }) => [binderId, binderName]));

  // Page id and slot index are enough as a button's key, since each group holds the slots of a
  // single binder. The visible text uses the page and slot numbers instead.
  return (
    <YStack gap="3">
      {[...binderNames].map(([binderId, binderName]) => (
        <YStack key={binderId} role="group" aria-label={binderName} gap="1-5">
          <SizableText size="4" fontWeight="600">
            {binderName}
          </SizableText>
          <XStack flexWrap="wrap" gap="2">
            {locations
              .filter((location) => location.binderId === binderId)
              .map((location) => (
                <Button
                  key={`${location.pageId}:${location.slotIndex}`}
                  variant="outlined"
                  icon={MapPin}
                  onPress={() => navigate(routes.binderLocation(location, photocardId))}
                >
                  {t('binder.physical.position', { page: location.pageNumber, slot: location.slotNumber })}
                </Button>
              ))}
          </XStack>
        </YStack>
      ))}
    </YStack>
  );
}
