import X from 'lucide-react-native/icons/x';
import type { ComponentProps } from 'react';
import { styled, useTheme, View, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { BareButton } from '@/ui/forms/BareButton';
import { Heading } from '@/ui/text/Heading';

const CloseFrame = styled(BareButton, {
  width: 44,
  height: 44,
  marginRight: -4,
  borderRadius: 22,
});

/** The heading of a sheet, for one that has something else than a close button beside it. */
export function SheetTitle(props: Omit<ComponentProps<typeof Heading>, 'level'>) {
  return <Heading level={2} fontSize="7" lineHeight="26px" {...props} />;
}

interface SheetTitleRowProps {
  title: string;
  onClose: () => void;
}

/** The heading of a sheet with its close button. */
export function SheetTitleRow({ title, onClose }: SheetTitleRowProps) {
  const { t } = useAppTranslation();
  const color = useTheme().color.val;
  return (
    <XStack alignItems="center" gap="3">
      <SheetTitle flex={1}>{title}</SheetTitle>
      <CloseFrame aria-label={t('discovery.close')} onPress={onClose}>
        <View
          width={36}
          height={36}
          borderRadius={18}
          alignItems="center"
          justifyContent="center"
          backgroundColor="surfaceMuted"
        >
          <X size={18} color={color} />
        </View>
      </CloseFrame>
    </XStack>
  );
}
