/*
 * Draws one signed-in session as a row, with a button that ends it unless it is the session in
 * use. The user agent becomes a browser, a device and an icon shape. The token goes only into the
 * revoke request, while the id decides which entry leaves the cached list. A success edits that
 * list through keepOnly, so the row vanishes without a new fetch; a failure leaves it in place.
 */
import Laptop from 'lucide-react-native/icons/laptop';
import Smartphone from 'lucide-react-native/icons/smartphone';
import Tablet from 'lucide-react-native/icons/tablet';
import Trash from 'lucide-react-native/icons/trash';
import { SizableText, useTheme, XStack, YStack } from 'tamagui';
import { trackCustomEvent } from '@/core/analytics/track';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { authClient } from '@/core/session/authClient';
import type { SessionRecord } from '@/core/session/types';
import { formatDate } from '@/ui/dates/formatDate';
import { BareButton } from '@/ui/forms/BareButton';
import { BusyIcon } from '@/ui/refresh/BusyIcon';
import { Badge } from '@/ui/text/Badge';
import { describeUserAgent } from './userAgent';
import { useKeepOnly, useRevocation } from './useRevocation';

interface SessionItemProps {
  session: SessionRecord & { token: string };
  isCurrent: boolean;
}

/**
 * An agent that fits no shape comes back as 'laptop', so this lookup has no empty case.
 */
const icons = { phone: Smartphone, tablet: Tablet, laptop: Laptop };

/** One place where the user is signed in. */
export function SessionItem({ session, isCurrent }: SessionItemProps) {
  const { id, token, userAgent, ipAddress, updatedAt } = session;
  const { t } = useAppTranslation();
  const theme = useTheme();
  const { browser, device, shape } = describeUserAgent(userAgent);
  const Icon = icons[shape];
  // Each half falls back by itself, so a known device is still named when the browser is not. The
  // button's label repeats the name, which tells the rows' equal trash icons apart.
  const name = `${browser ?? t('settings.session.unknownBrowser')} · ${device ?? t('settings.session.unknownDevice')}`;
  // The paddings subtract this width: 11 + 2 and 12 + 1 both give 13 vertically, 15 + 2 and 16 + 1
  // both give 17 at the left. The thicker border of the current session therefore shifts no
  // content.
  const borderWidth = isCurrent ? 2 : 1;

  const keepOnly = useKeepOnly();
  const { revoke, isRevoking } = useRevocation(
    () => authClient.revokeSession({ token }),
    () => {
      keepOnly((other) => other.id !== id, t('settings.session.revoked'));
      trackCustomEvent('session_revoked');
    },
  );

  return (
    <XStack
      items="center"
      gap="3"
      py={13 - borderWidth}
      pl={17 - borderWidth}
      pr="2"
      rounded={12}
      borderWidth={borderWidth}
      borderColor={isCurrent ? 'primary' : 'borderMuted'}
      bg="surfaceSubtle"
    >
      <Icon size={22} color={theme.color.val} />
      <YStack flex={1} minW={0}>
        <SizableText size="4" fontWeight="700">
          {name}
        </SizableText>
        {ipAddress ? <Detail text={ipAddress} /> : null}
        <Detail text={`${formatDate(updatedAt, 'PP')} ${formatDate(updatedAt, 'p')}`} />
        {isCurrent && <Badge tone="accent" label={t('settings.session.current')} mt="1-5" />}
      </YStack>
      {!isCurrent && (
        <BareButton
          aria-label={`${t('a11y.revokeSession')}, ${name}`}
          width={44}
          height={44}
          rounded={22}
          aria-busy={isRevoking}
          onPress={revoke}
        >
          {isRevoking ? <BusyIcon size={18} color={theme.danger.val} /> : <Trash size={18} color={theme.danger.val} />}
        </BareButton>
      )}
    </XStack>
  );
}

const Detail = ({ text }: { text: string }) => (
  <SizableText size="2" lineHeight="18px" color="textMuted">
    {text}
  </SizableText>
);
