/*
 * Draws the full-window gradient and centres its children in a column of limited width that can
 * scroll. The density chosen by the caller sets gaps and paddings, and the tightest one also
 * shrinks the heading text. A title or subtitle puts everything on a light card with its own
 * theme; otherwise the children are placed straight on the gradient and must bring their own
 * surface and colours.
 */
import type { ReactNode } from 'react';
import { KeyboardAvoidingView, ScrollView, StatusBar, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Paragraph, SizableText, Theme, YStack } from 'tamagui';
import { LinearGradient } from 'tamagui/linear-gradient';

const GRADIENT = ['#312e81', '#6d28d9', '#be185d'];
/**
 * Gradient points are fractions of the box, so 0,0 to 1,1 runs from corner to corner at any window
 * size.
 */
const TOP_LEFT = { x: 0, y: 0 };
const BOTTOM_RIGHT = { x: 1, y: 1 };

const spacing = {
  comfortable: { gap: '5', cardPadding: '5', paddingX: '5', paddingY: '7' },
  compact: { gap: '3', cardPadding: '4', paddingX: '4', paddingY: '4' },
  tight: { gap: '2', cardPadding: '3', paddingX: '3', paddingY: '2' },
} as const;

interface AuthLayoutProps {
  /** With a title or a subtitle, the controls stand on a card; without, on the gradient. */
  title?: string;
  subtitle?: string;
  children: ReactNode;
  /**
   * An upper bound only: the column takes the full width until it reaches this many pixels.
   */
  contentMaxWidth?: number;
  density?: keyof typeof spacing;
}

/** The frame of everything that a collector sees before the first tab. It scrolls when the window is too small. */
export function AuthLayout({
  title,
  subtitle,
  children,
  contentMaxWidth = 380,
  density = 'comfortable',
}: AuthLayoutProps) {
  // The insets pad the scrolled content and not the gradient, so the colours still reach behind
  // the status bar while the content starts below it.
  const insets = useSafeAreaInsets();
  const { gap, cardPadding, paddingX, paddingY } = spacing[density];
  // Only 'tight' changes the type: the title's line height drops from 32px to 28px, while
  // 'compact' changes spacing alone.
  const isTight = density === 'tight';
  // An empty string counts as no text, so a caller passing '' for both gets no card.
  const hasCard = Boolean(title || subtitle);

  // With keyboardShouldPersistTaps set to "handled", a button takes its first tap while the
  // keyboard is open, instead of that tap only closing the keyboard.
  return (
    <LinearGradient flex={1} colors={GRADIENT} start={TOP_LEFT} end={BOTTOM_RIGHT}>
      <StatusBar barStyle="light-content" />
      <KeyboardAvoidingView behavior="padding" style={styles.fill}>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[styles.content, { paddingTop: insets.top, paddingBottom: insets.bottom }]}
        >
          <YStack flexGrow={1} items="center" justify="center" px={paddingX} py={paddingY}>
            <YStack width="100%" maxW={contentMaxWidth} gap={gap}>
              {hasCard ? (
                <Theme name="light_orange">
                  <YStack gap={gap} p={cardPadding} rounded="8" bg="rgba(255,255,255,0.94)" style={styles.cardShadow}>
                    <YStack gap={isTight ? '1' : '2'}>
                      {title ? (
                        <SizableText
                          role="heading"
                          aria-level={1}
                          fontSize={isTight ? '7' : '8'}
                          lineHeight={isTight ? '28px' : '32px'}
                          fontWeight="700"
                          text="center"
                        >
                          {title}
                        </SizableText>
                      ) : null}
                      {subtitle ? (
                        <Paragraph
                          fontSize={isTight ? '3' : '4'}
                          lineHeight={isTight ? '18px' : '20px'}
                          color="textMuted"
                          text="center"
                        >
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
        </ScrollView>
      </KeyboardAvoidingView>
    </LinearGradient>
  );
}

/**
 * The content uses flexGrow rather than flex, so it fills at least the whole window, which the
 * vertical centring needs, yet can still grow taller and scroll.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flexGrow: 1 },
  cardShadow: { boxShadow: '0 12px 32px rgba(20, 10, 50, 0.28)' },
});
