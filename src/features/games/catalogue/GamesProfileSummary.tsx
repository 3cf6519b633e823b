/*
 * Shows the play streak, the highest personal best over all modes and the number of badges as
 * three cards of equal width.
 */
import type { LucideIcon } from 'lucide-react-native';
import Flame from 'lucide-react-native/icons/flame';
import Medal from 'lucide-react-native/icons/medal';
import Trophy from 'lucide-react-native/icons/trophy';
import { SizableText, useTheme, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { GamesProfile } from '@/domain/records/games';
import { Card } from '@/ui/layout/Card';

export function GamesProfileSummary({ profile }: { profile: GamesProfile }) {
  const { t } = useAppTranslation();
  // Drops modes without a numeric best but keeps a score of 0. Bests of 7 and 4 give "7/10". With
  // none left a dash is shown, because `Math.max()` of nothing is `-Infinity`.
  const bests = Object.values(profile.personalBests).filter((score) => typeof score === 'number');
  return (
    <XStack role="group" aria-label={t('games.profile.title')} gap="2">
      <ProfileStat icon={Flame} label={t('games.profile.streakLabel')} value={profile.playStreak} />
      <ProfileStat
        icon={Trophy}
        label={t('games.profile.best')}
        value={bests.length > 0 ? `${Math.max(...bests)}/10` : '—'}
      />
      <ProfileStat icon={Medal} label={t('games.profile.badgesShort')} value={profile.badges.length} />
    </XStack>
  );
}

/**
 * A basis of 0 with equal flex splits the row evenly whatever the content, and `minW={0}` lets a
 * long label be cut to one line instead of widening its card.
 */
function ProfileStat({ icon: Icon, label, value }: { icon: LucideIcon; label: string; value: string | number }) {
  const accent = useTheme().primary.val;
  return (
    <Card flex={1} flexBasis={0} minW={0} items="center" p="2">
      <XStack items="center" gap="1-5">
        <Icon size={18} color={accent} />
        <SizableText size="6" fontWeight="700">
          {value}
        </SizableText>
      </XStack>
      <SizableText size="2" color="textMuted" numberOfLines={1}>
        {label}
      </SizableText>
    </Card>
  );
}
