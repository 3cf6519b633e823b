import Flag from 'lucide-react-native/icons/flag';
import { useTheme } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { HeaderIconButton } from '@/ui/header/HeaderIconButton';

/** The flag at the right of a catalogue page's header, which opens its `EntityReportSheet`. */
export function EntityReportHeaderButton({ onPress }: { onPress: () => void }) {
  const { t } = useAppTranslation();
  const color = useTheme().color.val;
  return (
    <HeaderIconButton icon={<Flag size={22} color={color} />} ariaLabel={t('entityReport.action')} onPress={onPress} />
  );
}
