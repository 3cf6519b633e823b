/*
 * Stacks three panels for scanning, goals and games, of which the goal panel slides in while the
 * other two stand still. Panel gives them a common frame: a sign beside a title and a text, with
 * room below for an extra drawing. Progress drives the slide alone; the photo row and the goal's
 * bar are fixed pictures.
 */
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import Gamepad from 'lucide-react-native/icons/gamepad-2';
import ImageIcon from 'lucide-react-native/icons/image';
import ScanLine from 'lucide-react-native/icons/scan-line';
import Target from 'lucide-react-native/icons/target';
import type { ReactNode } from 'react';
import Animated, { interpolate, useAnimatedStyle } from 'react-native-reanimated';
import { SizableText, useTheme, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { SampleCard } from './SampleCard';
import { type SceneArtProps, stageShadow } from './sceneArt';

interface PanelProps {
  sign: ReactNode;
  title: string;
  text: string;
  /**
   * Goes below the header row. The games panel leaves it out and ends with its text.
   */
  children?: ReactNode;
}

function Panel({ sign, title, text, children }: PanelProps) {
  return (
    <YStack gap="2" p="3" rounded="5" bg="surfaceSubtle" style={stageShadow}>
      <XStack gap="3" items="center">
        {sign}
        <YStack flex={1}>
          <SizableText fontWeight="700" lineHeight="20px">
            {title}
          </SizableText>
          <SizableText fontSize="3" lineHeight="17px" color="textMuted">
            {text}
          </SizableText>
        </YStack>
      </XStack>
      {children}
    </YStack>
  );
}

/** Scanning, goals and games. */
export function PossibilitiesScene({ side, progress }: SceneArtProps) {
  // DiscoveryStories speaks these same texts in its label for the last scene, so a text added or
  // exchanged here has to be changed there as well.
  const { t } = useAppTranslation();
  const theme = useTheme();
  // The icons take a plain colour value, hence .val, while the Tamagui components take the token's
  // name.
  const accent = theme.primary.val;
  // Starts one full side to the right: with a side of 300 the panel is 300 away at 0, 150 at 0.175
  // and in place from 0.35 on.
  const goalStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: interpolate(progress.get(), [0, 0.35], [side, 0], 'clamp') }],
  }));

  return (
    <YStack flexGrow={1} width={side * 0.92} justify="center" gap="2-5">
      <Panel
        sign={<SampleCard index={2} width={44} />}
        title={t('discovery.scan.title')}
        text={t('discovery.scan.body')}
      >
        <XStack items="center" gap="2" px="2-5" py="1-5" rounded="3" bg="surfaceMuted">
          <ImageIcon size={16} color={theme.textMuted.val} />
          <SizableText flex={1} fontSize="3" lineHeight="18px">
            {t('discovery.scan.choosePhoto')}
          </SizableText>
          <ArrowRight size={16} color={theme.textMuted.val} />
          <ScanLine size={18} color={accent} />
        </XStack>
      </Panel>
      <Animated.View style={goalStyle}>
        <Panel
          sign={<Target size={28} color={accent} />}
          title={t('discovery.goal.title')}
          text={t('discovery.goal.body')}
        >
          <View height={6} rounded={3} bg="surfaceStrong">
            <View width="70%" height={6} rounded={3} bg="primary" />
          </View>
        </Panel>
      </Animated.View>
      <Panel
        sign={<Gamepad size={28} color={accent} />}
        title={t('discovery.games.title')}
        text={t('discovery.games.body')}
      />
    </YStack>
  );
}
