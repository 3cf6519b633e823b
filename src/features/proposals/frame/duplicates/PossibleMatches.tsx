/*
 * Keeps a list of matches down to a title and one line of names, and opens a sheet with the hint
 * and the full rows on a press. Whether the sheet is open is the only state; the texts and rows
 * come from the caller.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { type ReactNode, useState } from 'react';
import { SizableText, useTheme, YStack } from 'tamagui';
import { BareButton } from '@/ui/forms/BareButton';
import { AppSheet } from '@/ui/sheet/AppSheet';
import { InteractiveSheetScrollView } from '@/ui/sheet/InteractiveSheetScrollView';
import { FormHint } from '../../FormHint';

interface PossibleMatchesProps {
  title: string;
  hint: string;
  /**
   * Joined with commas and cut to one line. They should name the same records, in the same order,
   * as the rows in `children`.
   */
  names: string[];
  /** The matches in full. */
  children: ReactNode;
}

/** Names the matches in the room below the field. A press shows them in full, which would push the next fields away. */
export function PossibleMatches({ title, hint, names, children }: PossibleMatchesProps) {
  const theme = useTheme();
  // Set by the button, and handed to the sheet together with its setter, so the sheet can close
  // itself.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <BareButton minH={44} gap="1" rounded="3" onPress={() => setIsOpen(true)}>
        <YStack flex={1} minW={0}>
          <SizableText size="3" lineHeight="18px" fontWeight="600" color="primary" text="left" numberOfLines={1}>
            {title}
          </SizableText>
          <FormHint text="left" numberOfLines={1}>
            {names.join(', ')}
          </FormHint>
        </YStack>
        <ChevronRight size={16} color={theme.primary.val} />
      </BareButton>
      <AppSheet label={title} showTitle open={isOpen} onOpenChange={setIsOpen}>
        <FormHint>{hint}</FormHint>
        <InteractiveSheetScrollView>
          <YStack gap="3" pb="3">
            {children}
          </YStack>
        </InteractiveSheetScrollView>
      </AppSheet>
    </>
  );
}
