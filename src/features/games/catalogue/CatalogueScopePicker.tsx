/*
 * Shows the three scopes of a game as a radio group. The choice is held by the caller: `scopeType`
 * marks one row as active, and a press reports that row's type through `onScopeChange` without
 * changing anything here. A row derives its colours, weight and check mark from its `active` flag.
 */
import type { LucideIcon } from 'lucide-react-native';
import Check from 'lucide-react-native/icons/check';
import Heart from 'lucide-react-native/icons/heart';
import Library from 'lucide-react-native/icons/library';
import User from 'lucide-react-native/icons/user';
import { SizableText, useTheme, View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { GameScope } from '@/domain/records/games';
import { BareButton } from '@/ui/forms/BareButton';
import { Heading } from '@/ui/text/Heading';

/**
 * The rows appear in this order. `as const` keeps each type and label key a literal, so a type
 * outside `GameScope` fails to compile where it is passed to `onScopeChange`; widened to `string`,
 * none would fit.
 */
const scopes = [
  { type: 'all', icon: Library, labelKey: 'games.scope.all' },
  { type: 'saved_artists', icon: Heart, labelKey: 'games.scope.saved' },
  { type: 'artist', icon: User, labelKey: 'games.scope.artist' },
] as const;

interface CatalogueScopePickerProps {
  scopeType: GameScope['type'];
  onScopeChange: (scopeType: GameScope['type']) => void;
}

export function CatalogueScopePicker({ scopeType, onScopeChange }: CatalogueScopePickerProps) {
  const { t } = useAppTranslation();
  return (
    <YStack gap="2">
      <Heading level={3}>{t('games.scope.title')}</Heading>
      <YStack role="radiogroup" aria-label={t('games.scope.title')} gap="1-5">
        {scopes.map(({ type, icon, labelKey }) => (
          <ScopeOption
            key={type}
            icon={icon}
            label={t(labelKey)}
            active={type === scopeType}
            onPress={() => onScopeChange(type)}
          />
        ))}
      </YStack>
    </YStack>
  );
}

interface ScopeOptionProps {
  icon: LucideIcon;
  label: string;
  active: boolean;
  onPress: () => void;
}

/**
 * The active row differs in more than colour: it also has `aria-checked`, bold text and a check
 * mark, so the choice can be told without seeing the tint.
 */
function ScopeOption({ icon: Icon, label, active, onPress }: ScopeOptionProps) {
  const theme = useTheme();
  return (
    <BareButton
      role="radio"
      aria-checked={active}
      minH={60}
      justify="flex-start"
      gap="3"
      px="3"
      rounded="3"
      borderWidth={1}
      borderColor={active ? 'primary' : 'borderMuted'}
      bg={active ? 'color3' : 'surfaceSubtle'}
      onPress={onPress}
    >
      <View
        width={36}
        height={36}
        rounded={18}
        items="center"
        justify="center"
        bg={active ? 'primary' : 'surfaceMuted'}
      >
        <Icon size={18} color={active ? theme.primaryText.val : theme.color.val} />
      </View>
      <SizableText flex={1} size="4" fontWeight={active ? '700' : '400'} textAlign="left">
        {label}
      </SizableText>
      {active ? <Check size={20} color={theme.primary.val} /> : null}
    </BareButton>
  );
}
