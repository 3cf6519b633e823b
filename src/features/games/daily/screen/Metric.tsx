/*
 * Shows a label over a value in a card. Small cards share a row in equal widths, thanks to the
 * zero basis, while a large one has a bigger figure and no flex.
 */
import { SizableText } from 'tamagui';
import { Card } from '@/ui/layout/Card';

export function Metric({ label, value, large = false }: { label: string; value: string | number; large?: boolean }) {
  return (
    <Card items="center" px="2" py="3" {...(!large && { flex: 1, flexBasis: 0 })}>
      <SizableText size="3" color="textMuted" numberOfLines={1}>
        {label}
      </SizableText>
      <SizableText fontSize={large ? 44 : 22} lineHeight={large ? '54px' : '30px'} fontWeight="700">
        {value}
      </SizableText>
    </Card>
  );
}
