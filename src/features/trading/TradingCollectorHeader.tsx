/*
 * Shows who the other side of a trade is by avatar, name and, where one is given, country. The
 * name arrives as a finished string, which `usePartnerName` derives from a partner record, so the
 * header needs no fallback of its own.
 */
import MapPin from 'lucide-react-native/icons/map-pin';
import { SizableText, useTheme, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { TradingPartner } from '@/domain/records/trading';
import { CountryFlag } from '@/ui/country/CountryFlag';
import { UserAvatar } from '@/ui/image/UserAvatar';

/**
 * With `||` instead of `??`, an empty display name falls through to the username too, and an empty
 * username to the translated general word. A partner that is still null or undefined gives that
 * word as well.
 */
export function usePartnerName(partner: TradingPartner | null | undefined): string {
  const { t } = useAppTranslation();
  return partner?.displayUsername || partner?.username || t('trading.collector');
}

interface TradingCollectorHeaderProps extends Pick<TradingPartner, 'image' | 'countryCode'> {
  name: string;
}

/** Names the other side of a match or request. */
export function TradingCollectorHeader({ name, image, countryCode }: TradingCollectorHeaderProps) {
  const { t } = useAppTranslation();
  const muted = useTheme().textMuted.val;
  return (
    <XStack items="center" gap="3" pointerEvents="none">
      <UserAvatar aria-hidden size="3" user={{ image, username: name }} />
      <YStack flex={1} minW={0}>
        <SizableText size="5" lineHeight="21px" fontWeight="700" text="left" numberOfLines={1}>
          {name}
        </SizableText>
        {countryCode ? (
          <XStack items="center" gap="1-5">
            <MapPin size={13} color={muted} />
            <CountryFlag countryCode={countryCode} width={18} height={13} accessibilityLabel="" />
            <SizableText shrink={1} size="2" lineHeight="17px" color="textMuted" numberOfLines={1}>
              {t(`countries.${countryCode}`, countryCode)}
            </SizableText>
          </XStack>
        ) : null}
      </YStack>
    </XStack>
  );
}
