/**
 * Turns the reasons why a picture can't be uploaded into texts for the collector. This table is
 * the single source of the codes: their type, the runtime check and the lookup all follow from it,
 * so a new code starts as a new row here. An unknown error is first recognised, then its code
 * picks the key and its minimum fills the text.
 */
const TRANSLATION_KEYS = {
  'image-dimensions-unavailable': 'scan.uploadErrors.imageDimensionsUnavailable',
  'image-size-unavailable': 'scan.uploadErrors.imageSizeUnavailable',
  'image-too-large': 'scan.uploadErrors.imageTooLarge',
  'image-too-small': 'scan.uploadErrors.imageTooSmall',
} as const;

type ScanUploadPreparationErrorCode = keyof typeof TRANSLATION_KEYS;
type TranslationKey = (typeof TRANSLATION_KEYS)[ScanUploadPreparationErrorCode];
type TranslationOptions = { minimum?: number };

/** A picture that can't be uploaded as it is, by the app's own check or by the service's. */
export class ScanUploadPreparationError extends Error {
  override readonly name = 'ScanUploadPreparationError';

  constructor(
    readonly code: ScanUploadPreparationErrorCode,
    message: string,
    /** The least long side that the service takes, for "image-too-small". */
    readonly minimumDimension?: number,
  ) {
    super(message);
  }
}

/**
 * `Object.hasOwn` keeps inherited names such as "toString" from passing as codes, which `in` would
 * let through.
 */
const isCode = (code: unknown): code is ScanUploadPreparationErrorCode =>
  typeof code === 'string' && Object.hasOwn(TRANSLATION_KEYS, code);

/**
 * Goes by name and code, not by the class, so the name here and the one set in the class must stay
 * equal.
 */
export const isScanUploadPreparationError = (error: unknown): error is ScanUploadPreparationError =>
  error instanceof Error && error.name === 'ScanUploadPreparationError' && 'code' in error && isCode(error.code);

export const getScanUploadPreparationErrorTranslationKeyForCode = (code: string): TranslationKey | null =>
  isCode(code) ? TRANSLATION_KEYS[code] : null;

const getScanUploadPreparationErrorTranslationKey = (error: unknown): TranslationKey | null =>
  isScanUploadPreparationError(error) ? TRANSLATION_KEYS[error.code] : null;

const getScanUploadPreparationErrorTranslationOptions = (error: unknown): TranslationOptions =>
  isScanUploadPreparationError(error) ? { minimum: error.minimumDimension } : {};

/** What to tell the collector; null for any other error. */
export function getScanUploadPreparationErrorMessage(
  error: unknown,
  t: (key: TranslationKey, options: TranslationOptions) => string,
): string | null {
  // Without a key, `&&` passes the null on and `t` is not called.
  const key = getScanUploadPreparationErrorTranslationKey(error);
  return key && t(key, getScanUploadPreparationErrorTranslationOptions(error));
}
