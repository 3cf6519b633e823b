import CloudOff from 'lucide-react-native/icons/cloud-off';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { EmptyState } from '@/ui/states/EmptyState';

/** Stands in while nothing is cached and the read waits for a connection. It goes on by itself once there is one. */
export function GoalsNeedConnection() {
  const { t } = useAppTranslation();
  return <EmptyState icon={CloudOff} title={t('goals.onlineRequired')} />;
}
