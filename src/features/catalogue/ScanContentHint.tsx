/*
 * Draws an invitation to scan in one of two shapes, a full card or a small button. Both share
 * openScan, so a press is counted and leads to the scan tab in the same way whichever shape is
 * shown.
 */
import ScanLine from 'lucide-react-native/icons/scan-line';
import { SizableText, useTheme, View, YStack } from 'tamagui';
import { trackCustomEvent } from '@/core/analytics/track';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { openTab } from '@/core/navigation/openTab';
import { routes } from '@/core/navigation/routes';
import { BareButton } from '@/ui/forms/BareButton';
import { Button } from '@/ui/forms/Button';
import { Heading } from '@/ui/text/Heading';

interface ScanContentHintProps {
  /** Names the place for analytics: "album_empty". */
  source: string;
  /**
   * The whole compact form is one button; in the card only the button at its end takes presses.
   */
  variant?: 'card' | 'compact';
}

/** Invites the collector to scan a card that the catalogue lacks. */
export function ScanContentHint({ source, variant = 'card' }: ScanContentHintProps) {
  const { t } = useAppTranslation();
  // The icons take a plain colour value, not a theme token, hence the resolved value.
  const accent = useTheme().primary.val;

  function openScan() {
    // The source tells apart the places that show the hint, as the event name is the same for all.
    trackCustomEvent('scan_add_content_cta_pressed', { source });
    openTab(routes.scan());
  }

  if (variant === 'compact') {
    // The radius of 23 is half the minimum height of 46, which makes the ends round; change them
    // together.
    return (
      <BareButton minH={46} shrink={0} pl="3" pr="4" gap="2" rounded={23} bg="surfaceMuted" onPress={openScan}>
        <ScanLine size={20} color={accent} />
        <YStack items="flex-start">
          <SizableText size="3" lineHeight="16px" fontWeight="700">
            {t('scan.addContentHintCompactAction')}
          </SizableText>
          <SizableText size="1" lineHeight="14px" color="textMuted">
            {t('scan.addContentHintCompactSubtitle')}
          </SizableText>
        </YStack>
      </BareButton>
    );
  }

  return (
    <YStack width="100%" maxW={380} self="center" items="center" gap="3" p="4" rounded={12} bg="surfaceMuted">
      <View p="3" rounded={1000} bg="surfaceSubtle">
        <ScanLine size={24} color={accent} />
      </View>
      <YStack gap="1">
        <Heading level={3} text="center">
          {t('scan.addContentHintTitle')}
        </Heading>
        <SizableText size="3" lineHeight="19px" color="textMuted" text="center">
          {t('scan.addContentHintMessage')}
        </SizableText>
      </YStack>
      <Button theme="active" onPress={openScan}>
        {t('scan.addContentHintAction')}
      </Button>
    </YStack>
  );
}
