/*
 * Draws the strength of a password as a row of segments with an optional label, and presents them
 * to screen readers as one progress bar. The label takes its colour from the shared `isStrong`
 * rule, so it turns at the same strength that the rule sets elsewhere.
 */
import { SizableText, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { isStrong, MAX_STRENGTH } from './passwordStrength';

/** One for each segment. All filled segments take the colour of the last. */
const colors = ['red9', 'orange9', 'yellow9', 'green9'] as const;

/** Nothing for a strength of 0. */
export function PasswordStrengthBar({ strength, label }: { strength: number; label?: string }) {
  const { t } = useAppTranslation();
  // Also keeps `strength - 1` a valid index below: a strength of 3 paints three segments in
  // 'yellow9' and leaves the fourth in 'surfaceStrong'.
  if (strength === 0) return null;

  return (
    <YStack
      accessible
      role="progressbar"
      aria-label={t('a11y.passwordStrength')}
      aria-valuemin={0}
      aria-valuemax={MAX_STRENGTH}
      aria-valuenow={strength}
      aria-valuetext={label}
      gap="1-5"
      px="1"
    >
      <XStack gap="1">
        {colors.map((key, index) => (
          <View
            key={key}
            flex={1}
            height={4}
            rounded={2}
            bg={index < strength ? colors[strength - 1] : 'surfaceStrong'}
          />
        ))}
      </XStack>
      {label ? (
        <SizableText size="2" lineHeight="16px" color={isStrong(strength) ? 'success' : 'danger'}>
          {label}
        </SizableText>
      ) : null}
    </YStack>
  );
}
