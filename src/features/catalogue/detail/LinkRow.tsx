import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { ReactNode } from 'react';
import { SizableText, useTheme, XStack, YStack } from 'tamagui';
import type { CatalogueLink } from '@/domain/records/catalogue';
import { BareButton } from '@/ui/forms/BareButton';
import { AppImage } from '@/ui/image/AppImage';
import { resolveImageForSurface } from '@/ui/image/imageVariants';

const PICTURE = { width: 56, height: 56, borderRadius: 10 };

interface LinkRowProps {
  record: CatalogueLink;
  badge?: ReactNode;
  /** Below the name; empty ones are left out. */
  lines?: (string | undefined)[];
  'aria-label'?: string;
  onPress: () => void;
}

/** Another record as a card of the page's full width, which opens it. */
export function LinkRow({ record, badge, lines = [], ...button }: LinkRowProps) {
  const theme = useTheme();
  const uri = resolveImageForSurface('list', record.imageVariants, record.image);
  return (
    <BareButton {...button} minH={56} gap="3" p="2" pl={uri ? '2' : '3'} rounded={12} bg="surfaceMuted">
      {uri ? <AppImage uri={uri} imageStyle={PICTURE} backgroundColor={theme.surfaceStrong.val} /> : null}
      <YStack flex={1} minW={0}>
        <XStack items="center" gap="2">
          <SizableText size="4" fontWeight="700" shrink={1} numberOfLines={1}>
            {/* The blank keeps it apart from the next line where voice control compares both with the label. */}
            {`${record.name} `}
          </SizableText>
          {badge}
        </XStack>
        {lines.filter(Boolean).map((line) => (
          <SizableText key={line} size="2" lineHeight="18px" color="textMuted" text="left">
            {line}
          </SizableText>
        ))}
      </YStack>
      <ChevronRight size={18} color={theme.textMuted.val} />
    </BareButton>
  );
}
