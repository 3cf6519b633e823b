/*
 * Checks country codes under three rules that share one trimming and normalizing step. The
 * refinements run after that step, so they judge the normalized code, and that code is also what
 * the caller receives.
 */
import { isIsoCountryCode, isTradingCountryCode, normalizeIsoCountryCode } from '@/domain/countries';
import { trimmedString } from './fields';

const countryCode = trimmedString.transform(normalizeIsoCountryCode);

export const isoCountryCodeSchema = countryCode.refine(
  isIsoCountryCode,
  'Country must be an official ISO 3166-1 alpha-2 code.',
);

/** The empty text stands for no country. */
export const optionalIsoCountryCodeSchema = countryCode.refine(
  (code) => code === '' || isIsoCountryCode(code),
  'Country must be empty or an official ISO 3166-1 alpha-2 code.',
);

export const tradingCountryCodeSchema = countryCode.refine(
  isTradingCountryCode,
  'Country is not supported for Trading.',
);
