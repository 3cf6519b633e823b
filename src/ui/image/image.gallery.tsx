import { XStack } from 'tamagui';
import type { GallerySection } from '@/ui/gallery';
import { AppImage } from './AppImage';
import { UserAvatar } from './UserAvatar';

const drawing = (from: string, to: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 50 70"><defs><linearGradient id="a" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs><path fill="url(#a)" d="M0 0h50v70H0z"/><circle cx="25" cy="27" r="11" fill="#fff" opacity=".85"/><path d="M5 70c0-34 40-34 40 0" fill="#fff" opacity=".85"/></svg>`,
  )}`;

const card = { width: 96, aspectRatio: 5 / 7, borderRadius: 10 };

export const sections: GallerySection[] = [
  {
    title: 'Pictures',
    render: () => (
      <XStack gap="3">
        <AppImage uri={drawing('#f7a8c4', '#7d6bf0')} imageStyle={card} accessibilityLabel="A card" />
        <AppImage uri={drawing('#8fd3c8', '#3b6fd4')} imageStyle={card} contentFit="contain" backgroundColor="#8886" />
        <AppImage imageStyle={card} backgroundColor="#8886" />
      </XStack>
    ),
  },
  {
    title: 'Avatars',
    render: () => (
      <XStack gap="3" items="center" flexWrap="wrap">
        <UserAvatar user={{ username: 'mina', image: drawing('#ffc37a', '#ef5da8') }} />
        <UserAvatar user={{ username: 'mina' }} size="2" />
        <UserAvatar user={{ username: 'mina' }} size="3" />
        <UserAvatar user={{ username: 'zoe_k', displayUsername: '' }} />
        <UserAvatar user={{ username: 'fox', displayUsername: '👩🏽‍🎤 Fox' }} size="6" />
        <UserAvatar
          user={{ username: 'late', image: 'data:image/png;base64,broken' }}
          size="8"
          fallbackColor="successBg"
        />
        <UserAvatar user={{}} />
        <UserAvatar user={{ username: 'jun' }} size={96} />
        <UserAvatar user={{ username: 'sora' }} size={32} onPress={() => {}} />
      </XStack>
    ),
  },
];
