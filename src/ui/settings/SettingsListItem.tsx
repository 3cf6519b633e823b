import type { LucideIcon } from 'lucide-react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { ReactElement } from 'react';
import { SizableText, styled, useTheme, View, XStack, YStack } from 'tamagui';
import { BareButton } from '@/ui/forms/BareButton';
import { Badge, type BadgeTone } from '@/ui/text/Badge';

interface SettingsListItemBadge {
  text: string;
  tone?: BadgeTone;
}

export interface SettingsListItemProps {
  /** An icon component, drawn small at the start of the row. */
  icon: LucideIcon;
  /** Stands in place of the icon, for example a flag. */
  leading?: ReactElement;
  title: string;
  /** Muted second line, cut after two lines; an empty text draws none. */
  subtitle?: string;
  onPress: () => void;
  disabled?: boolean;
  /** A pill before the chevron. */
  badge?: SettingsListItemBadge;
}

const RowFrame = styled(BareButton, {
  width: '100%',
  minHeight: 56,
  justifyContent: 'flex-start',
  gap: '3',
  paddingHorizontal: '4',
  paddingVertical: '2-5',
  backgroundColor: 'transparent hover:surfaceSubtle press:surfaceMuted',
});

/** A row that leads on to somewhere else: the settings are made of them. */
export function SettingsListItem({
  icon: Icon,
  leading,
  title,
  subtitle,
  onPress,
  disabled = false,
  badge,
}: SettingsListItemProps) {
  const theme = useTheme();
  const iconColor = disabled ? theme.textSubtle.val : theme.color.val;
  return (
    <RowFrame onPress={onPress} disabled={disabled} aria-disabled={disabled}>
      <View width={24} alignItems="center">
        {leading ?? <Icon size={18} color={iconColor} />}
      </View>
      {/* On a narrow screen the badge goes below the texts, whose words it would break. */}
      <XStack flex={1} minWidth={0} flexWrap="wrap" alignItems="center" columnGap="3" rowGap="1">
        <YStack flex={1} minWidth={badge ? 180 : 0}>
          <SizableText size="4" lineHeight="20px" fontWeight="600" textAlign="left">
            {title}
          </SizableText>
          {subtitle ? (
            <SizableText size="2" lineHeight="18px" color="textMuted" textAlign="left" numberOfLines={2}>
              {subtitle}
            </SizableText>
          ) : null}
        </YStack>
        {badge ? <Badge label={badge.text} tone={badge.tone} /> : null}
      </XStack>
      <ChevronRight size={18} color={theme.textSubtle.val} />
    </RowFrame>
  );
}
