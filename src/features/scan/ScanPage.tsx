import ImageOff from 'lucide-react-native/icons/image-off';
import { type ReactNode, useEffect, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { FormScrollView } from '@/platform/keyboard';
import { ProposalHeader } from '@/ui/header/ProposalHeader';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { useGoBack } from '@/ui/layout/useGoBack';
import { EmptyState } from '@/ui/states/EmptyState';

interface ScanPageProps {
  /** "Propose Photocard" when absent. */
  title?: string;
  onBack?: () => void;
  children: ReactNode;
}

/** The frame of the screens behind the scan tab, whose routes have no header. */
export function ScanPage({ title, onBack, children }: ScanPageProps) {
  const goBack = useGoBack();
  const { top } = useSafeAreaInsets();
  return (
    <YStack flex={1} pt={top} bg="background">
      <ProposalHeader title={title} onBack={onBack ?? goBack} />
      {children}
    </YStack>
  );
}

/** Most fields of these forms list what they find below themselves. */
const ROOM_FOR_CHOICES = 96;

interface ScanPageBodyProps {
  /** Scrolls to the end when it turns true, for something there that would go unseen. */
  showsEnd?: boolean;
  children: ReactNode;
}

/** Its scrolling column, whose end stays clear of the system's bars also without a footer. */
export function ScanPageBody({ showsEnd = false, children }: ScanPageBodyProps) {
  const [column, setColumn] = useState<{ scrollToEnd(): void } | null>(null);
  useEffect(() => {
    if (showsEnd) column?.scrollToEnd();
  }, [showsEnd, column]);

  const paddingBottom = getBottomSafeAreaPadding({ bottomInset: useSafeAreaInsets().bottom });
  return (
    <FormScrollView
      ref={setColumn}
      extraRoom={ROOM_FOR_CHOICES}
      style={{ flex: 1 }}
      contentContainerStyle={{ padding: 16, paddingBottom, gap: 16 }}
    >
      {children}
    </FormScrollView>
  );
}

export function ScanNotFound({ title }: Pick<ScanPageProps, 'title'>) {
  const { t } = useAppTranslation();
  const { bottom } = useSafeAreaInsets();
  return (
    <ScanPage title={title}>
      <YStack flex={1} pb={bottom}>
        <EmptyState icon={ImageOff} title={t('notFound')} />
      </YStack>
    </ScanPage>
  );
}
