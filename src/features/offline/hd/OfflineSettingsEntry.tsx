/*
 * Shows a settings row that opens the offline settings route when pressed; it reads no preparation
 * state, so it looks the same whether large pictures are on or off.
 */
import Download from 'lucide-react-native/icons/download';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { SettingsListItem } from '@/ui/settings/SettingsListItem';

export function OfflineSettingsEntry() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  return (
    <SettingsListItem
      icon={Download}
      title={t('offline.hd.section')}
      onPress={() => navigate(routes.settingsOffline())}
    />
  );
}
