import type { ReactNode } from 'react';
import { SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';

interface LastLoginMethodBadgeProps {
  isShown: boolean;
  /** The button that the badge lies on, over its top edge. */
  children: ReactNode;
}

/** Marks a way in as the one used last. */
export function LastLoginMethodBadge({ isShown, children }: LastLoginMethodBadgeProps) {
  const { t } = useAppTranslation();
  return (
    <YStack position="relative">
      {children}
      {isShown && (
        <YStack
          position="absolute"
          t={-12}
          r="4"
          z={1}
          px="2"
          rounded={100}
          // Sets it off from a button of the same colour.
          borderWidth={2}
          borderColor="primaryText"
          bg="primary"
          pointerEvents="none"
        >
          <SizableText fontSize="1" lineHeight="20px" fontWeight="700" color="primaryText">
            {t('auth.login.lastUsed')}
          </SizableText>
        </YStack>
      )}
    </YStack>
  );
}
