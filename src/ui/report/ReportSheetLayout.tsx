import type { ReactNode } from 'react';
import { SizableText, YStack } from 'tamagui';
import { AppSheet } from '@/ui/sheet/AppSheet';
import { InteractiveSheetScrollView } from '@/ui/sheet/InteractiveSheetScrollView';
import { Heading } from '@/ui/text/Heading';

interface ReportSheetLayoutProps {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  title: string;
  subtitle: string;
  /** Stays in sight below the scrolling form, also above the keyboard. */
  footer: ReactNode;
  children: ReactNode;
}

/** The frame that every report shares. */
export function ReportSheetLayout({ open, onOpenChange, title, subtitle, footer, children }: ReportSheetLayoutProps) {
  return (
    <AppSheet open={open} onOpenChange={onOpenChange} label={title} heightPercent={78}>
      <InteractiveSheetScrollView showsVerticalScrollIndicator={false}>
        <YStack gap="4">
          <YStack gap="1">
            <Heading level={2} fontSize="7" lineHeight="7">
              {title}
            </Heading>
            <SizableText size="3" color="textMuted">
              {subtitle}
            </SizableText>
          </YStack>
          {children}
        </YStack>
      </InteractiveSheetScrollView>
      {footer}
    </AppSheet>
  );
}
