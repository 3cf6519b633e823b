import type { ReactNode } from 'react';
import { StatusBar, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Paragraph, Theme, YStack } from 'tamagui';
import { FormScrollView } from '@/platform/keyboard';
import { Heading } from '@/ui/text/Heading';
import { AuthBackdrop } from './AuthBackdrop';
import { useIsTightWindow } from './useIsTightWindow';

interface AuthLayoutProps {
  /** With a title, the controls stand on a card; without, on the gradient. */
  title?: string;
  subtitle?: string;
  children: ReactNode;
  contentMaxWidth?: number;
}

/**
 * The frame of everything that a collector sees before the first tab. Its cards are of one width, so that nothing but
 * their contents changes from screen to screen; it scrolls when the window is too small.
 */
export function AuthLayout({ title, subtitle, children, contentMaxWidth = 380 }: AuthLayoutProps) {
  const insets = useSafeAreaInsets();
  const isTight = useIsTightWindow();
  const gap = isTight ? '3' : '4';

  return (
    <AuthBackdrop flex={1}>
      <StatusBar barStyle="light-content" />
      <FormScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, { paddingTop: insets.top, paddingBottom: insets.bottom }]}
      >
        <YStack flexGrow={1} items="center" justify="center" px={16} py={isTight ? '3' : '5'}>
          <YStack width="100%" maxW={contentMaxWidth} gap={gap}>
            {title ? (
              <Theme name="light_orange">
                <YStack
                  gap={gap}
                  p={isTight ? '4' : '5'}
                  rounded="8"
                  bg="rgba(255,255,255,0.94)"
                  style={styles.cardShadow}
                >
                  <YStack gap="1-5" pb="1-5">
                    <Heading level={1} text="center">
                      {title}
                    </Heading>
                    {subtitle ? (
                      <Paragraph fontSize="4" lineHeight="20px" color="textMuted" text="center">
                        {subtitle}
                      </Paragraph>
                    ) : null}
                  </YStack>
                  {children}
                </YStack>
              </Theme>
            ) : (
              children
            )}
          </YStack>
        </YStack>
      </FormScrollView>
    </AuthBackdrop>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  cardShadow: { boxShadow: '0 12px 32px rgba(20, 10, 50, 0.28)' },
});
