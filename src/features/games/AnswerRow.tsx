/*
 * Draws one answer as a pressable row with a picture and a label, and adds an icon once there is a
 * verdict. The verdict picks border, ground, ink and icon from verdictLooks.
 */
import type { ReactNode } from 'react';
import { SizableText, useTheme, XStack } from 'tamagui';
import { PressFeedback } from '@/ui/motion/PressFeedback';
import { type Verdict, verdictLooks } from './verdictLooks';

interface AnswerRowProps {
  label: string;
  picture: ReactNode;
  verdict?: Verdict;
  disabled: boolean;
  onPress: () => void;
}

/** One of a round's answers, given by a single press. */
export function AnswerRow({ label, picture, verdict, disabled, onPress }: AnswerRowProps) {
  const theme = useTheme();
  // Undefined while there is no verdict, so the neutral fallbacks below apply. A disabled row then
  // drops to an opacity of 0.72, whereas one with a verdict stays fully opaque so that the result
  // stands out.
  const look = verdict && verdictLooks[verdict];
  return (
    <PressFeedback role="button" aria-label={label} aria-disabled={disabled} disabled={disabled} onPress={onPress}>
      <XStack
        minH={62}
        items="center"
        gap="2"
        p="2"
        rounded="3"
        borderWidth={1}
        borderColor={look?.line ?? 'borderMuted'}
        bg={look?.ground ?? (disabled ? 'surfaceSubtle' : 'surfaceSubtle hover:surfaceMuted')}
        opacity={disabled && !look ? 0.72 : 1}
      >
        {picture}
        <SizableText
          text="left"
          flex={1}
          size="4"
          lineHeight="20px"
          fontWeight="700"
          color={look?.ink ?? 'color'}
          numberOfLines={2}
        >
          {label}
        </SizableText>
        {look ? <look.icon size={16} strokeWidth={3} color={theme[look.ink].val} /> : null}
      </XStack>
    </PressFeedback>
  );
}
