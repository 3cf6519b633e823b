/*
 * Lays out a trading page: a title with a settings button, a two-way switch, and below them either
 * the requests or the collectors to discover. One state, held in `useHubView`, decides which of
 * the two is mounted, so switching unmounts the other one. Three things set it: the switch, the
 * button that an empty request list offers, and a `view` parameter in the link that leads here.
 */
import { useFocusEffect, useLocalSearchParams, useRouter } from 'expo-router';
import Settings from 'lucide-react-native/icons/settings';
import { useCallback, useState } from 'react';
import { useTheme, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { SegmentedTabs } from '@/ui/choices/SegmentedTabs';
import { HeaderIconButton } from '@/ui/header/HeaderIconButton';
import { PageTitle } from '@/ui/text/PageTitle';
import { TradingRequests } from '../requests/TradingRequests';
import { TradingDiscovery } from './TradingDiscovery';

/** The tab of a collector who trades: others to find, and the requests so far. */
export function TradingHub() {
  const { t } = useAppTranslation();
  const iconColor = useTheme().color.val;
  const navigate = useNavigateIntent();
  const [view, setView] = useHubView();

  return (
    <YStack flex={1}>
      <YStack gap="3" px="4" pt="3" pb="1">
        <PageTitle title={t('trading.title')} subtitle={t('trading.setup.subtitle')}>
          <HeaderIconButton
            icon={<Settings size={22} color={iconColor} />}
            ariaLabel={t('trading.settings.title')}
            onPress={() => navigate(routes.settingsTrading())}
          />
        </PageTitle>
        <SegmentedTabs
          tabs={[
            { value: 'matches', label: t('trading.discovery.find') },
            { value: 'requests', label: t('trading.discovery.requests') },
          ]}
          value={view}
          onChange={setView}
        />
      </YStack>
      {view === 'requests' ? <TradingRequests onFindCollectors={() => setView('matches')} /> : <TradingDiscovery />}
    </YStack>
  );
}

/** The tab stays built below other screens, so one that promises matches has to ask for them in its link. */
function useHubView() {
  const router = useRouter();
  // Any other value, or none, leaves the view as the user last had it.
  const asksForMatches = useLocalSearchParams<{ view?: string }>().view === 'matches';
  const [view, setView] = useState<'matches' | 'requests'>('matches');

  // The parameter works once. Say the user is on the requests and a link brings `view=matches`:
  // the view changes, the parameter is cleared, and the next run returns early. If it stayed, each
  // return to this screen would throw the user from the requests back to the matches.
  useFocusEffect(
    useCallback(() => {
      if (!asksForMatches) return;
      setView('matches');
      router.setParams({ view: undefined });
    }, [asksForMatches, router]),
  );
  return [view, setView] as const;
}
