import { useState } from 'react';
import { Button, ScrollView, SizableText, YStack } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { HeaderDragSheet } from './HeaderDragSheet';
import { SheetTitleRow } from './SheetTitleRow';

const ROWS = Array.from({ length: 40 }, (_, index) => `Row ${index + 1}`);

function SheetExample() {
  const [open, setOpen] = useState(false);
  return (
    <>
      <Button onPress={() => setOpen(true)}>Open a sheet with a long list</Button>
      <HeaderDragSheet
        open={open}
        onOpenChange={setOpen}
        label="Long list"
        header={
          <YStack paddingHorizontal="4">
            <SheetTitleRow title="Drag me down" onClose={() => setOpen(false)} />
          </YStack>
        }
      >
        <ScrollView flex={1}>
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

export const sections: GallerySection[] = [{ title: 'Sheet dragged by its header', render: () => <SheetExample /> }];
