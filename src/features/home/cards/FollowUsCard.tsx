/*
 * Draws one fixed list of social links in two looks. The banner puts a white title and larger
 * icons over the festive gradient, while the inline look has smaller icons and, if the screen is
 * wide enough, a muted label. Both hand their icon size, and the banner its colour, to the same
 * row of links.
 */
import { SizableText, XStack } from 'tamagui';
import { LinearGradient } from 'tamagui/linear-gradient';
import { FOLLOW_DISCORD_URL, FOLLOW_INSTAGRAM_URL, FOLLOW_TIKTOK_URL, FOLLOW_X_URL } from '@/core/config';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { openExternalUrl } from '@/core/navigation/openExternalUrl';
import { DiscordIcon, InstagramIcon, TikTokIcon, XIcon } from '@/ui/brands/brandIcons';
import { type IconRenderer, IconWrapper } from '@/ui/brands/IconWrapper';
import { BareButton } from '@/ui/forms/BareButton';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { FESTIVE_GRADIENT } from '../festiveGradient';

type SocialLink = { id: string; name: string; url: string; icon: IconRenderer };

/**
 * The icons are wrapped once, when the module loads. Wrapping them during render could make a new
 * component type each time, and React would mount the icons afresh.
 */
const socialLinks: readonly SocialLink[] = [
  { id: 'twitter', name: 'X (Twitter)', url: FOLLOW_X_URL, icon: IconWrapper(XIcon) },
  { id: 'instagram', name: 'Instagram', url: FOLLOW_INSTAGRAM_URL, icon: IconWrapper(InstagramIcon) },
  { id: 'tiktok', name: 'TikTok', url: FOLLOW_TIKTOK_URL, icon: IconWrapper(TikTokIcon) },
  { id: 'discord', name: 'Discord', url: FOLLOW_DISCORD_URL, icon: IconWrapper(DiscordIcon) },
];

/** A narrower screen has no room for the words beside its title. */
const LABEL_FROM_WIDTH = 420;

/** The service's accounts on other networks: as a card of its own, or "inline" at the end of a title. */
export function FollowUsCard({ variant = 'banner' }: { variant?: 'inline' | 'banner' }) {
  const { t } = useAppTranslation();
  const { width } = useScreenSize();

  // At a width of 419 only the icons show; at 420 the label joins them.
  if (variant === 'inline') {
    return (
      <XStack items="center">
        {width >= LABEL_FROM_WIDTH && (
          <SizableText size="2" fontWeight="600" color="textMuted">
            {t('followUs')}
          </SizableText>
        )}
        <SocialLinks size={18} />
      </XStack>
    );
  }

  // The gradient is positioned absolutely and comes first; the title and the links are positioned
  // too, so that they are painted over it.
  return (
    <XStack position="relative" items="center" pl="4" pr="1" py="2" rounded={12} overflow="hidden">
      <LinearGradient position="absolute" inset={0} {...FESTIVE_GRADIENT} />
      <SizableText position="relative" flex={1} size="5" fontWeight="800" color="#ffffff">
        {t('followUs')}
      </SizableText>
      <SocialLinks size={22} color="#ffffff" />
    </XStack>
  );
}

/**
 * Each link keeps a 44 by 44 touch area whatever the icon size, so the four take up 176 in width.
 * The icon has no text, hence the label with the network's name.
 */
function SocialLinks(look: { size: number; color?: string }) {
  return (
    <XStack position="relative">
      {socialLinks.map(({ id, name, url, icon: Icon }) => (
        <BareButton
          key={id}
          role="link"
          aria-label={name}
          width={44}
          height={44}
          rounded={22}
          onPress={() => void openExternalUrl(url)}
        >
          <Icon {...look} />
        </BareButton>
      ))}
    </XStack>
  );
}
