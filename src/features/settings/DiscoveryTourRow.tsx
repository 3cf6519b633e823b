import BookOpenText from 'lucide-react-native/icons/book-open-text';
import { useState } from 'react';
import { Modal } from 'react-native';
import { Theme, useThemeName } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { DiscoveryStories } from '@/features/engagement/tour/DiscoveryStories';
import { SettingsListItem } from '@/ui/settings/SettingsListItem';
import { useCloseOnBack } from '@/ui/sheet/useCloseOnBack';
import { useCloseWithScreen } from '@/ui/sheet/useCloseWithScreen';

/** Shows the intro tour once more, each time from its start. */
export function DiscoveryTourRow() {
  const { t } = useAppTranslation();
  const themeName = useThemeName();
  const [isShown, setShown] = useState(false);
  const hide = () => setShown(false);
  useCloseWithScreen(isShown, hide);
  useCloseOnBack(isShown, hide);

  return (
    <>
      <SettingsListItem icon={BookOpenText} title={t('discovery.replay')} onPress={() => setShown(true)} />
      <Modal visible={isShown} animationType="fade" statusBarTranslucent onRequestClose={hide}>
        {/* In the browser a modal stands outside the element that carries the theme's colours. */}
        <Theme name={themeName} forceClassName>
          {isShown && <DiscoveryStories source="settings" onFinish={hide} />}
        </Theme>
      </Modal>
    </>
  );
}
