/*
 * Collects a country, a reach and a confirmation, then activates trading, or hides the tab for
 * somebody who declines. The input stays in local state until the main button sends it, in
 * contrast to the settings page, which saves each change. Activation and visibility are separate
 * mutations with one busy flag and one error display, so starting one first resets the other. Only
 * declining navigates from here, and only after the service has accepted it.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import Info from 'lucide-react-native/icons/info';
import { useLayoutEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { SizableText, useTheme, View, XStack, YStack } from 'tamagui';
import { MARKETING_SITE_URL } from '@/core/config';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { openExternalUrl } from '@/core/navigation/openExternalUrl';
import { routes } from '@/core/navigation/routes';
import { useStillHere } from '@/core/navigation/useStillHere';
import { buildLegalUrl, LEGAL_PATHS } from '@/domain/legal';
import type { TradingReach } from '@/domain/schemas/tradingSettings';
import { ignoreSecondTap } from '@/platform/second-tap';
import { BareButton } from '@/ui/forms/BareButton';
import { Button } from '@/ui/forms/Button';
import { CheckBox } from '@/ui/forms/CheckBox';
import { MainButton } from '@/ui/forms/MainButton';
import { Note } from '@/ui/text/Note';
import { PageTitle } from '@/ui/text/PageTitle';
import { useTradingSettings } from '../queries';
import { refreshAfterFailure } from '../refreshAfterFailure';
import { trackTradingEvent } from '../trackTradingEvent';
import { TradingError } from '../TradingError';
import { CountryChoice } from './CountryChoice';
import { useActivateTrading, useSetTradingHubVisibility } from './mutations';
import { ReachChoice } from './ReachChoice';

/** Where the text beside an icon or a checkbox begins. */
const INDENT = 32;

/** The form that activates trading, or hides its tab. */
export function TradingSetup() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const isStillHere = useStillHere();
  const settings = useTradingSettings();
  const activation = useActivateTrading();
  const visibility = useSetTradingHubVisibility();
  // Empty means that none is chosen, which keeps the main button disabled. The reach, by contrast,
  // starts with a valid choice.
  const [countryCode, setCountryCode] = useState('');
  const [reach, setReach] = useState<TradingReach>('region');
  const [isAttested, setIsAttested] = useState(false);
  const isBusy = activation.isPending || visibility.isPending;
  // A leftover activation error would hide one from the visibility, which is why decline resets
  // the activation before it starts.
  const error = activation.error ?? visibility.error;

  // Once activated, the hub lies where the button was.
  useLayoutEffect(ignoreSecondTap, []);

  // An earlier failure to hide the tab would otherwise stay on the screen while the activation
  // runs. The confirmation isn't part of what is sent: it acts only by unlocking the button.
  const activate = () => {
    visibility.reset();
    activation.mutate({ countryCode, reach });
  };
  // The answer may come after the viewer has gone elsewhere, so the check prevents pulling them
  // home. Replacing the page keeps the setup out of the way back.
  const leave = () => {
    if (isStillHere()) navigate(routes.home(), { method: 'replace' });
  };
  // The event is recorded on the press, so it counts even if hiding the tab then fails. The viewer
  // leaves only on success; after a failure the form stays with the error.
  const decline = () => {
    trackTradingEvent('trading_activation_declined');
    activation.reset();
    visibility.mutate(false, { onSuccess: leave });
  };

  // Activation needs all three: the checked box, a country and no save in progress. Declining
  // needs only the last, so it works on an empty form. The country picker keeps its last search
  // here, so opening it again continues where the viewer left off.
  return (
    <ScrollView contentContainerStyle={{ padding: 16, paddingTop: 12, gap: 16 }}>
      <PageTitle title={t('trading.title')} subtitle={t('trading.setup.subtitle')} />
      <CountryChoice value={countryCode} disabled={isBusy} keepsSearch onChange={setCountryCode} />
      <ReachChoice idPrefix="trading-" value={reach} countryCode={countryCode} disabled={isBusy} onChange={setReach} />
      <YStack>
        <SafetyNote />
        <Attestation isChecked={isAttested} disabled={isBusy} onChange={setIsAttested} />
      </YStack>
      {error ? (
        <TradingError
          error={error}
          onRefresh={() => refreshAfterFailure([settings], [activation, visibility])}
          isRefreshing={settings.isFetching}
        />
      ) : null}
      <YStack gap="1">
        <MainButton
          aria-busy={activation.isPending}
          disabled={!isAttested || !countryCode || isBusy}
          onPress={activate}
        >
          {activation.isPending ? t('saving') : t('trading.setup.activate')}
        </MainButton>
        <Button variant="quiet" disabled={isBusy} onPress={decline}>
          {t('trading.setup.notNow')}
        </Button>
      </YStack>
    </ScrollView>
  );
}

/**
 * The summary is always visible and the details start folded. The open state is local, so it is
 * lost when the form unmounts.
 */
function SafetyNote() {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const [isOpen, setIsOpen] = useState(false);
  // The capital letter is needed: JSX would take a lowercase name for a built-in element rather
  // than this variable.
  const Chevron = isOpen ? ChevronUp : ChevronDown;

  return (
    <XStack>
      <View width={INDENT}>
        <Info size={19} color={theme.textMuted.val} />
      </View>
      <YStack flex={1} items="flex-start">
        <Note>{t('trading.setup.safetySummary')}</Note>
        <BareButton aria-expanded={isOpen} minH={44} gap="1" rounded="2" onPress={() => setIsOpen(!isOpen)}>
          <Note color="primary" fontWeight="600">
            {t('trading.setup.safetyDetails')}
          </Note>
          <Chevron size={16} color={theme.primary.val} />
        </BareButton>
        {isOpen ? (
          <YStack gap="2" pb="3">
            <Note>{t('trading.safety.introductionOnly')}</Note>
            <Note>{t('trading.safety.outsidePlatform')}</Note>
          </YStack>
        ) : null}
      </YStack>
    </XStack>
  );
}

/**
 * Needs nothing from a component, so one function serves all renders. The void marks that nobody
 * waits for the link to open.
 */
const openTerms = () => void openExternalUrl(buildLegalUrl(MARKETING_SITE_URL, LEGAL_PATHS.terms));

interface AttestationProps {
  isChecked: boolean;
  disabled: boolean;
  onChange: (isChecked: boolean) => void;
}

/**
 * The parent holds the checked state; a press reports its opposite. The link to the terms stands
 * beside the checkbox button, not inside it, so reading them doesn't tick the box, and it still
 * works while the checkbox is disabled. Its left margin equals the width of the checkbox column,
 * which lines the link up with the text above.
 */
function Attestation({ isChecked, disabled, onChange }: AttestationProps) {
  const { t } = useAppTranslation();

  return (
    <YStack>
      <BareButton
        id="trading-adult"
        role="checkbox"
        aria-label={t('trading.setup.adultTerms')}
        aria-checked={isChecked}
        aria-disabled={disabled}
        disabled={disabled}
        minH={44}
        rounded="2"
        onPress={() => onChange(!isChecked)}
      >
        <View width={INDENT}>
          <CheckBox isChecked={isChecked} />
        </View>
        <SizableText flex={1} size="4" lineHeight="20px" text="left">
          {t('trading.setup.adultTerms')}
        </SizableText>
      </BareButton>
      <BareButton self="flex-start" minH={44} ml={INDENT} rounded="2" onPress={openTerms}>
        <Note color="primary" fontWeight="600">
          {t('settings.termsOfService')}
        </Note>
      </BareButton>
    </YStack>
  );
}
