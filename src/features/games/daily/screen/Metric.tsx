import { SizableText } from 'tamagui';
import { Panel } from '../../Panel';

export function Metric({ label, value, large = false }: { label: string; value: string | number; large?: boolean }) {
  return (
    <Panel items="center" px="2" {...(!large && { flex: 1, flexBasis: 0 })}>
      <SizableText size="3" color="textMuted" numberOfLines={1}>
        {label}
      </SizableText>
      <SizableText fontSize={large ? 44 : 22} lineHeight={large ? '54px' : '30px'} fontWeight="700">
        {value}
      </SizableText>
    </Panel>
  );
}
