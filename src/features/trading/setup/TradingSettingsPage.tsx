/*
 * Shows the stored trading settings and saves each change as soon as it is made. While an update
 * runs, its change is laid over the stored settings for display only; the cached data isn't
 * touched here. General settings and the visibility of the tab have one mutation each, which share
 * the busy flag and the error at the top, whereas the country is saved by its own component.
 * Somebody who hasn't activated trading sees no participation settings but a button that makes the
 * tab visible and then opens it.
 */
import Inbox from 'lucide-react-native/icons/inbox';
import { ScrollView } from 'react-native';
import { View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useStillHere } from '@/core/navigation/useStillHere';
import type { TradingSettings } from '@/domain/records/trading';
import { ignoreSecondTap } from '@/platform/second-tap';
import { Button } from '@/ui/forms/Button';
import { SettingsListItem } from '@/ui/settings/SettingsListItem';
import { SettingsGroup } from '@/ui/settings/SettingsSection';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { Note } from '@/ui/text/Note';
import { PageTitle } from '@/ui/text/PageTitle';
import { SettingsNotLoaded } from '../loadStates';
import { openTradingTab } from '../openTradingTab';
import { useTradingSettings } from '../queries';
import { refreshAfterFailure } from '../refreshAfterFailure';
import { SwitchRow } from '../SwitchRow';
import { TradingError } from '../TradingError';
import { useContentPadding } from '../useContentPadding';
import { CountryChoice } from './CountryChoice';
import {
  type TradingSettingsChange,
  useSetTradingHubVisibility,
  useUpdateTradingCountry,
  useUpdateTradingSettings,
} from './mutations';
import { ReachChoice } from './ReachChoice';

/**
 * A change speaks of paused, but the settings hold a status, so that case is translated: { paused:
 * true } gives status 'paused'. Other changes, such as { reach: 'region' }, replace their field
 * directly. Because { paused: false } gives 'active' whatever the status was, a pause may only
 * come from activated, unrestricted settings, which the disabled controls see to.
 */
function withChange(settings: TradingSettings, change: TradingSettingsChange): TradingSettings {
  return 'paused' in change ? { ...settings, status: change.paused ? 'paused' : 'active' } : { ...settings, ...change };
}

/** A change shows at once, and goes back when the service refuses it. */
export function TradingSettingsPage() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const isStillHere = useStillHere();
  const padding = useContentPadding();
  const stored = useTradingSettings();
  const update = useUpdateTradingSettings();
  const visibility = useSetTradingHubVisibility();

  // Runs when the tab has been made visible, which can be after the viewer has moved on. The check
  // then keeps them where they are.
  const openSetup = () => {
    if (isStillHere()) openTradingTab();
  };

  // Stands after the hooks, as an earlier return would change their order between renders. Below
  // it the settings are known to exist.
  if (!stored.data) return <SettingsNotLoaded query={stored} />;

  // The change shows only while the update is pending. If it fails, isPending turns false and the
  // stored value is back without any undo step. After a success, the stored data has to hold the
  // new value by then, or the control would jump back.
  const settings = update.isPending ? withChange(stored.data, update.variables) : stored.data;
  const isActivated = settings.status !== 'not_activated';
  // Either save locks all the controls that depend on this flag, so a second change can't start
  // from settings that are still being saved. Saving the country isn't included:
  // TradingCountrySetting has its own spinner and error.
  const isBusy = update.isPending || visibility.isPending;
  const error = update.error ?? visibility.error;

  // A restricted account sees its participation settings disabled but can still show or hide the
  // tab. While that is being saved, the switch takes its position from the value sent, not from
  // the stored one.
  return (
    <ScrollView contentContainerStyle={[padding, { gap: 20 }]}>
      {error ? (
        <TradingError
          error={error}
          onRefresh={() => refreshAfterFailure([stored], [update, visibility])}
          isRefreshing={stored.isFetching}
        />
      ) : null}
      <TradingSettingsHeader status={settings.status} isSaving={isBusy} />
      {isActivated ? (
        <TradingParticipationSettings
          settings={settings}
          disabled={isBusy || settings.status === 'restricted'}
          onChange={update.mutate}
        />
      ) : null}
      <SwitchRow
        title={t('trading.settings.showTab')}
        hint={t('trading.settings.showTabHint')}
        checked={visibility.isPending ? visibility.variables : settings.hubVisible}
        disabled={isBusy}
        onCheckedChange={visibility.mutate}
      />
      <SettingsGroup>
        <SettingsListItem
          icon={Inbox}
          title={t('trading.views.requests')}
          onPress={() => navigate(routes.tradingRequests())}
        />
      </SettingsGroup>
      {isActivated ? null : (
        <Button
          size="lg"
          theme="active"
          disabled={isBusy}
          onPress={() => visibility.mutate(true, { onSuccess: openSetup })}
        >
          {t('trading.settings.openSetup')}
        </Button>
      )}
    </ScrollView>
  );
}

function TradingSettingsHeader({ status, isSaving }: { status: TradingSettings['status']; isSaving: boolean }) {
  const { t } = useAppTranslation();
  // A status without a translation is shown as its raw value. The fixed box below keeps the title
  // from shifting when the spinner comes and goes.
  const subtitle =
    status === 'not_activated' ? t('trading.settings.inactive') : t(`trading.settings.status.${status}`, status);

  return (
    <PageTitle title={t('trading.title')} subtitle={subtitle}>
      <View width={24} height={24}>
        {isSaving ? <AppSpinner aria-label={t('saving')} /> : null}
      </View>
    </PageTitle>
  );
}

interface TradingParticipationSettingsProps {
  settings: TradingSettings;
  disabled: boolean;
  onChange: (change: TradingSettingsChange) => void;
}

/**
 * Each control passes on a change with a single field, so nothing else is overwritten with values
 * that this screen may hold from an older read.
 */
function TradingParticipationSettings({ settings, disabled, onChange }: TradingParticipationSettingsProps) {
  const { t } = useAppTranslation();
  // Missing values get a display default: the empty text stands for no country, and a missing
  // reach is shown as 'country'. Neither is saved unless the viewer picks something.
  const countryCode = settings.countryCode ?? '';

  return (
    <>
      <TradingCountrySetting countryCode={countryCode} disabled={disabled} />
      <ReachChoice
        idPrefix="settings-trading-"
        value={settings.reach ?? 'country'}
        countryCode={countryCode}
        disabled={disabled}
        onChange={(reach) => onChange({ reach })}
      />
      <SwitchRow
        title={t('trading.settings.pause')}
        hint={t('trading.settings.pauseHint')}
        checked={settings.status === 'paused'}
        disabled={disabled}
        onCheckedChange={(paused) => onChange({ paused })}
      />
      <SwitchRow
        title={t('trading.settings.manualRequests')}
        hint={t('trading.settings.manualRequestsHint')}
        checked={settings.manualMutualFollowRequestsEnabled}
        disabled={disabled}
        onCheckedChange={(manualMutualFollowRequestsEnabled) => onChange({ manualMutualFollowRequestsEnabled })}
      />
    </>
  );
}

function TradingCountrySetting({ countryCode, disabled }: { countryCode: string; disabled: boolean }) {
  const { t } = useAppTranslation();
  // Has a mutation of its own, so a failed country shows its error right below the field and can
  // be tried again alone.
  const change = useUpdateTradingCountry();
  const choose = (chosenCode: string) => {
    // Below the list of countries lie the choices of reach, which are saved at once.
    ignoreSecondTap();
    // CountryChoice reports the chosen country again when it is picked twice, so the same code is
    // dropped here rather than saved anew.
    if (chosenCode !== countryCode) change.mutate(chosenCode);
  };

  // While saving, the new country is shown; after a failure the stored one returns. The mutation
  // still remembers the code that failed, which is what the error's refresh sends again.
  return (
    <YStack gap="1-5">
      <CountryChoice
        value={change.isPending ? change.variables : countryCode}
        disabled={disabled}
        isSaving={change.isPending}
        onChange={choose}
      />
      <Note size="2">{t('settings.account.profile.countryVisibilityHint')}</Note>
      {change.isError ? <TradingError error={change.error} onRefresh={() => change.mutate(change.variables)} /> : null}
    </YStack>
  );
}
