/*
 * Draws a flag image from a country code, with a thin edge and a label for screen readers.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { AppImage } from '@/ui/image/AppImage';
import { getFlagUrl } from './flagUrl';

interface CountryFlagProps {
  countryCode: string;
  width?: number;
  height?: number;
  borderRadius?: number;
  /**
   * An absent label is replaced by a translated one that names the country. An empty text is kept
   * as it is, because only null and undefined give way.
   */
  accessibilityLabel?: string;
}

/** A small picture of a country's flag. */
export const CountryFlag = memo(function CountryFlag({
  countryCode,
  width = 24,
  height = 18,
  borderRadius = 3,
  accessibilityLabel,
}: CountryFlagProps) {
  // The name is looked up under the country's code, with the code itself as the fallback.
  const { t } = useAppTranslation();
  return (
    <AppImage
      uri={getFlagUrl(countryCode)}
      containerStyle={[styles.edge, { width, height, borderRadius }]}
      imageStyle={{ width, height }}
      accessibilityLabel={accessibilityLabel ?? t('a11y.flag', { country: t(`countries.${countryCode}`, countryCode) })}
    />
  );
});

// Keeps white flags apart from a white page.
const styles = StyleSheet.create({
  edge: { borderWidth: StyleSheet.hairlineWidth, borderColor: 'rgba(128, 128, 128, 0.4)' },
});
