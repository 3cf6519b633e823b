/*
 * Turns the account names stored on a profile into a centred row of round icon buttons, which open
 * the matching pages outside the app. The table of networks drives it: each entry gives the
 * profile field to read, the site to put before the name and the logo to draw. A further network
 * needs an entry there and its field in the type of the `profile` prop.
 */
import { useTheme, XStack } from 'tamagui';
import { openExternalUrl } from '@/core/navigation/openExternalUrl';
import { encodePathSegment } from '@/core/navigation/pathText';
import type { Profile } from '@/domain/records/profiles';
import { playSelectionHaptic } from '@/platform/haptics';
import { InstagramIcon, XIcon } from '@/ui/brands/brandIcons';
import { IconWrapper } from '@/ui/brands/IconWrapper';
import { BareButton } from '@/ui/forms/BareButton';

const NETWORKS = [
  { field: 'twitter', name: 'X', site: 'https://x.com', Logo: IconWrapper(XIcon) },
  { field: 'instagram', name: 'Instagram', site: 'https://www.instagram.com', Logo: IconWrapper(InstagramIcon) },
] as const;

/** Leads to a collector's accounts elsewhere; nothing when they have named none. */
export function SocialLinks({ profile }: { profile: Pick<Profile, 'twitter' | 'instagram'> }) {
  const color = useTheme().textMuted.val;
  const links = NETWORKS.flatMap((network) => {
    // Many write their name with the sign that other people put before it.
    const handle = profile[network.field]?.replace(/^@/, '');
    return handle ? { ...network, url: `${network.site}/${encodePathSegment(handle)}` } : [];
  });
  if (links.length === 0) return null;

  return (
    <XStack justify="center" gap="2" my={-8}>
      {links.map(({ name, url, Logo }) => (
        <BareButton
          key={name}
          aria-label={name}
          width={44}
          height={44}
          rounded={22}
          onPress={() => {
            playSelectionHaptic();
            void openExternalUrl(url);
          }}
        >
          <Logo size={20} color={color} />
        </BareButton>
      ))}
    </XStack>
  );
}
