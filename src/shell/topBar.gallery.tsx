/*
 * Shows the top bar's action button side by side with different unread counts, as a section for
 * the gallery.
 */
import Bell from 'lucide-react-native/icons/bell';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import { XStack } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { TopBarActionButton } from './TopBarActionButton';

const doNothing = () => {};

export const sections: GallerySection[] = [
  {
    title: 'Unread counts',
    // Zero and numbers of one, two and three digits; 7 alone takes the message icon and the
    // primary colour.
    render: () => (
      <XStack gap="6" padding="2">
        {[0, 7, 42, 100].map((count) => (
          <TopBarActionButton
            key={count}
            icon={count === 7 ? MessageCircle : Bell}
            badgeColor={count === 7 ? 'primary' : 'danger'}
            count={count}
            label={`${count} unread`}
            onPress={doNothing}
          />
        ))}
      </XStack>
    ),
  },
];
