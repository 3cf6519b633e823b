/*
 * Offers the reaches of trading as a group of radio rows. The rows come from the options of the
 * schema, so a reach added there appears here and needs a translation. The parent holds the value
 * and is told only of real changes.
 */
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { getTradingMatchingRegion } from '@/domain/countries';
import { type TradingReach, tradingReachSchema } from '@/domain/schemas/tradingSettings';
import { RadioRow } from '@/ui/choices/RadioRow';
import { FieldLabel } from '@/ui/forms/FieldLabel';

interface ReachChoiceProps {
  /** Each row's id is this and its reach. */
  idPrefix: string;
  value: TradingReach;
  /** Gives the region its name. */
  countryCode: string;
  disabled: boolean;
  /** Not called for the reach that is already chosen. */
  onChange: (reach: TradingReach) => void;
}

export function ReachChoice({ idPrefix, value, countryCode, disabled, onChange }: ReachChoiceProps) {
  const { t } = useAppTranslation();
  // May give no region, for instance before a country is chosen. The row for 'region' then falls
  // back to its general label without a name.
  const region = getTradingMatchingRegion(countryCode);
  const labelOf = (reach: TradingReach) =>
    reach === 'region' && region
      ? t('trading.reach.regionWithName', { region: t(`trading.regions.${region}`) })
      : t(`trading.reach.${reach}`);

  // The visible label is hidden from screen readers because the group already carries the same
  // text. Row ids join prefix and reach, as in 'trading-region', so two mounted groups need
  // different prefixes.
  return (
    <YStack role="radiogroup" aria-label={t('trading.setup.reach')} gap="1-5">
      <FieldLabel aria-hidden>{t('trading.setup.reach')}</FieldLabel>
      {tradingReachSchema.options.map((reach) => (
        <RadioRow
          key={reach}
          id={idPrefix + reach}
          label={labelOf(reach)}
          isChosen={reach === value}
          disabled={disabled}
          onPress={() => {
            // The settings page saves on each call, so a press on the chosen row must not cause a
            // request.
            if (reach !== value) onChange(reach);
          }}
        />
      ))}
    </YStack>
  );
}
