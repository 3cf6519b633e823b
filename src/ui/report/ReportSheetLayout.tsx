/*
 * Puts title, subtitle and form into one scroll view inside an `AppSheet`, with the footer as its
 * sibling, so only the form moves when it is scrolled.
 */
import type { ReactNode } from 'react';
import { YStack } from 'tamagui';
import { AppSheet } from '@/ui/sheet/AppSheet';
import { InteractiveSheetScrollView } from '@/ui/sheet/InteractiveSheetScrollView';
import { SheetTitle } from '@/ui/sheet/SheetTitleRow';
import { Note } from '@/ui/text/Note';

interface ReportSheetLayoutProps {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  /**
   * Also the sheet's label for screen readers.
   */
  title: string;
  subtitle: string;
  /** Stays in sight below the scrolling form, also above the keyboard. */
  footer: ReactNode;
  /**
   * Mounted only while the sheet shows: a draft kept in state in here would be lost on closing.
   */
  children: ReactNode;
}

/** The frame that every report shares. */
export function ReportSheetLayout({ open, onOpenChange, title, subtitle, footer, children }: ReportSheetLayoutProps) {
  return (
    <AppSheet open={open} onOpenChange={onOpenChange} label={title} heightPercent={78}>
      <InteractiveSheetScrollView showsVerticalScrollIndicator={false}>
        <YStack gap="4">
          <YStack gap="1">
            <SheetTitle>{title}</SheetTitle>
            <Note>{subtitle}</Note>
          </YStack>
          {children}
        </YStack>
      </InteractiveSheetScrollView>
      {footer}
    </AppSheet>
  );
}
