/*
 * Shows `SettingsListItem` in the gallery in its variants: plain, with a long subtitle, with a
 * flag, with a badge, and disabled.
 */
import Download from 'lucide-react-native/icons/download';
import Globe from 'lucide-react-native/icons/globe';
import User from 'lucide-react-native/icons/user';
import { YStack } from 'tamagui';
import { CountryFlag } from '@/ui/country/CountryFlag';
import type { GallerySection } from '@/ui/gallery';
import { SettingsListItem } from './SettingsListItem';

const doNothing = () => {};
/**
 * On a narrow screen this needs more than the two lines a subtitle gets, so the row cuts it.
 */
const LONG_TEXT =
  'Wähle, welche Benachrichtigungen du erhalten möchtest, wie oft sie kommen und ob sie einen Ton abspielen dürfen.';

export const sections: GallerySection[] = [
  {
    title: 'Settings rows',
    // The row with the flag still passes `Globe`, as `icon` is required, but `leading` takes its
    // place. The first badge leaves out `tone`, the second sets it.
    render: () => (
      <YStack marginHorizontal="-4">
        <SettingsListItem icon={User} title="Account" onPress={doNothing} />
        <SettingsListItem icon={User} title="Benachrichtigungen" subtitle={LONG_TEXT} onPress={doNothing} />
        <SettingsListItem icon={Globe} leading={<CountryFlag countryCode="DE" />} title="Deutsch" onPress={doNothing} />
        <SettingsListItem icon={Download} title="Offline" badge={{ text: 'Beta' }} onPress={doNothing} />
        <SettingsListItem
          icon={Download}
          title="Password"
          subtitle="Coming soon"
          badge={{ text: 'Soon', tone: 'warning' }}
          onPress={doNothing}
          disabled
        />
      </YStack>
    ),
  },
];
