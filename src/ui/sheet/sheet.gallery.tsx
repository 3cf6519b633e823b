/*
 * Shows three kinds of sheet in the gallery, each behind a button that opens it. Every example is
 * a component that owns its `open` state and hands the setter to the sheet, so the sheet's own
 * closing and the example's buttons end in the same state. The short example is used twice: as a
 * section of its own and inside the header of the long list, where one sheet opens from another.
 */
import { useState } from 'react';
import { ScrollView, SizableText, YStack } from 'tamagui';
import { AppTextArea } from '@/ui/forms/AppTextArea';
import { Button } from '@/ui/forms/Button';
import type { GallerySection } from '@/ui/gallery';
import { AppSheet } from './AppSheet';
import { HeaderDragSheet } from './HeaderDragSheet';
import { InteractiveSheetScrollView } from './InteractiveSheetScrollView';
import { SheetTitleRow } from './SheetTitleRow';

/**
 * "Row 1" to "Row 40": the texts serve as React keys too, so they must stay distinct.
 */
const ROWS = Array.from({ length: 40 }, (_, index) => `Row ${index + 1}`);

/**
 * Each text is value, label and key at once, and the first one is the order chosen at the start.
 */
const ORDERS = ['Newest first', 'Oldest first', 'By member'];

function ShortSheetExample() {
  const [open, setOpen] = useState(false);
  const [order, setOrder] = useState(ORDERS[0]);
  // Picking an order also closes the sheet; the button that opened it then shows the new order.
  const choose = (next: string) => {
    setOrder(next);
    setOpen(false);
  };
  return (
    <>
      <Button onPress={() => setOpen(true)}>{`Sort: ${order}`}</Button>
      <AppSheet open={open} onOpenChange={setOpen} label="Sort by" showTitle>
        <YStack gap="2">
          {ORDERS.map((option) => (
            <Button key={option} theme={option === order ? 'active' : undefined} onPress={() => choose(option)}>
              {option}
            </Button>
          ))}
        </YStack>
      </AppSheet>
    </>
  );
}

/**
 * The note is kept outside the sheet, so it survives closing and opening again. The Done button
 * comes after the scroll view instead of in it, so the rows scroll without moving it.
 */
function FormSheetExample() {
  const [open, setOpen] = useState(false);
  const [note, setNote] = useState('');
  return (
    <>
      <Button onPress={() => setOpen(true)}>Open a sheet with a form</Button>
      <AppSheet open={open} onOpenChange={setOpen} label="Leave a note" showTitle heightPercent={78}>
        <InteractiveSheetScrollView>
          <YStack gap="4" paddingVertical="1">
            <AppTextArea aria-label="Note" placeholder="Your note" value={note} onChangeText={setNote} />
            {ROWS.map((row) => (
              <SizableText key={row}>{row}</SizableText>
            ))}
          </YStack>
        </InteractiveSheetScrollView>
        <Button theme="active" onPress={() => setOpen(false)}>
          Done
        </Button>
      </AppSheet>
    </>
  );
}

/**
 * The header holds a close button and a button that opens a second sheet, so presses have to work
 * in the area that also takes the drag. The rows are children instead, and scroll by themselves.
 */
function LongListExample() {
  const [open, setOpen] = useState(false);
  return (
    <>
      <Button onPress={() => setOpen(true)}>Open a sheet with a long list</Button>
      <HeaderDragSheet
        open={open}
        onOpenChange={setOpen}
        label="Long list"
        header={
          <YStack paddingHorizontal="4" paddingBottom="2" gap="2">
            <SheetTitleRow title="Drag me down" onClose={() => setOpen(false)} />
            <ShortSheetExample />
          </YStack>
        }
      >
        <ScrollView flex={1} tabIndex={0}>
          {ROWS.map((row) => (
            <SizableText key={row} padding="4">
              {row}
            </SizableText>
          ))}
        </ScrollView>
      </HeaderDragSheet>
    </>
  );
}

/**
 * Each `render` returns an element instead of calling the example as a function, because the state
 * hooks need a component of their own.
 */
export const sections: GallerySection[] = [
  { title: 'Sheet as high as its content', render: () => <ShortSheetExample /> },
  { title: 'Sheet with a share of the screen', render: () => <FormSheetExample /> },
  { title: 'Sheet dragged by its header', render: () => <LongListExample /> },
];
