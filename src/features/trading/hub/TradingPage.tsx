/*
 * Picks a screen by the status in the trading settings: setup before activation, a title and
 * explanation above the requests while restricted or paused, and the full hub otherwise. Until
 * settings exist, the state of their query stands in.
 */
import { useEffect } from 'react';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Heading } from '@/ui/text/Heading';
import { Note } from '@/ui/text/Note';
import { SettingsNotLoaded } from '../loadStates';
import { useTradingSettings } from '../queries';
import { TradingRequests } from '../requests/TradingRequests';
import { TradingSetup } from '../setup/TradingSetup';
import { trackTradingEvent } from '../trackTradingEvent';
import { TradingHub } from './TradingHub';

/** The trading tab. What it shows depends on the collector's status. */
export function TradingPage() {
  const { t } = useAppTranslation();
  const settings = useTradingSettings();

  // Reports once per mount, whatever the settings turn out to be.
  useEffect(() => trackTradingEvent('trading_tab_opened'), []);

  // Only missing data counts, so a failed poll leaves the last known screen in place.
  if (!settings.data) return <SettingsNotLoaded query={settings} />;

  const { status } = settings.data;
  if (status === 'not_activated') return <TradingSetup />;
  if (status !== 'restricted' && status !== 'paused') return <TradingHub />;

  return (
    <YStack flex={1}>
      <YStack gap="1" px="4" pt="3" pb="1">
        <Heading level={1} fontSize="6" lineHeight="24px">
          {t(`trading.${status}.title`)}
        </Heading>
        <Note>{t(`trading.${status}.description`)}</Note>
      </YStack>
      <TradingRequests />
    </YStack>
  );
}
