/*
 * Draws one game mode as a large card that is pressed as a whole. The mode is the key to two
 * lookups: `modeLooks` gives the icon, gradient and description, `modeTitleKeys` the title. What a
 * press does is left to the caller, and the badge depends on `best` alone.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { SizableText, useTheme, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { GameMode } from '@/domain/records/games';
import { PressFeedback } from '@/ui/motion/PressFeedback';
import { Badge } from '@/ui/text/Badge';
import { Emblem } from '../Emblem';
import { modeLooks } from '../free-play/modeLooks';
import { GradientPanel } from '../GradientPanel';
import { modeTitleKeys } from '../modeTitles';

interface ModeShowcaseCardProps {
  mode: GameMode;
  /**
   * `undefined` hides the badge while 0 shows it, as the check below asks for a number and not for
   * a truthy value.
   */
  best: number | undefined;
  onPress: () => void;
}

export function ModeShowcaseCard({ mode, best, onPress }: ModeShowcaseCardProps) {
  const { t } = useAppTranslation();
  // The chevron is given a colour value and not a token name, so the theme is read here.
  const ink = useTheme().color.val;
  const { icon, gradient, descriptionKey } = modeLooks[mode];

  return (
    <PressFeedback role="button" onPress={onPress}>
      <GradientPanel gradient={gradient} minH={172} justify="space-between" gap="3">
        <XStack items="flex-start" justify="space-between">
          <Emblem icon={icon} />
          {typeof best === 'number' ? (
            <Badge tone="overlay" label={t('games.personalBestShort', { score: best })} />
          ) : null}
        </XStack>
        <YStack gap="1">
          <SizableText text="left" fontSize="7" lineHeight="28px" fontWeight="700">
            {t(modeTitleKeys[mode])}
          </SizableText>
          <XStack items="flex-end" gap="3">
            <SizableText text="left" flex={1} size="3" numberOfLines={2}>
              {t(descriptionKey)}
            </SizableText>
            <XStack items="center">
              <SizableText text="left" size="4" fontWeight="700">
                {t('games.play')}
              </SizableText>
              <ChevronRight size={18} color={ink} />
            </XStack>
          </XStack>
        </YStack>
      </GradientPanel>
    </PressFeedback>
  );
}
