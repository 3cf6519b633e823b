import type { AppLanguage } from '@/locales/types';

/** How a language departs from English on purpose. In everything else it follows English key by key. */
interface LanguageRules {
  /** Texts in the namespace "common". */
  count: number;
  /** Keys that the language leaves to English. */
  missing: readonly string[];
  /** Keys that only this language has. */
  extra: readonly string[];
}

const smallLabels = ['a11y.shareProfile', 'a11y.revokeSession', 'settings.legal', 'album.catalogueComplete'];

const cardSides = ['photocard.viewBack', 'photocard.viewFront'];

/** Scanning many photos from the library at once. */
const libraryScan = `
  batchScan libraryTitle libraryMessage librarySelectionHint selectImages imagesSelected selectedImages
  selectedImagesCount removeSelectedImage selectDifferentImages validateImages libraryPermissionTitle
  libraryPermissionMessage grantLibraryPermission openSettings batchReviewTitle batchReviewSummary ready
  processingShort errors batchItems currentImagePosition currentImageHint queuedForProcessing
  queuedForProcessingHint uploadingImage uploadingImageHint retryImage finishReview bestMatch addToCollection
  removeFromCollection viewPhotocard otherStatuses emptyBatchTitle emptyBatchMessage processing processingHint
  noMatchesHint results matchesFound`
  .trim()
  .split(/\s+/)
  .map((name) => `scan.${name}`);

const leftToEnglish = [...smallLabels, ...cardSides, ...libraryScan];

const cameraPrompt = [
  'scan.permissionTitle',
  'scan.permissionMessage',
  'scan.grantPermission',
  'scan.tapToCapture',
  'scan.captureError',
];

const heroCounts = ['artist.hero.membersCount', 'artist.hero.albumsCount', 'artist.hero.photocardsCount'];

/** Languages without a singular keep "_one" only where a binder counts its cards. */
const singulars = [...heroCounts, 'artistSelection.subtitle'].map((key) => `${key}_one`);

export const rules: Record<AppLanguage, LanguageRules> = {
  en: { count: 1893, missing: [], extra: [] },
  fr: { count: 1893, missing: [], extra: [] },
  pt: { count: 1889, missing: smallLabels, extra: [] },
  de: { count: 1851, missing: leftToEnglish, extra: cameraPrompt },
  es: { count: 1851, missing: leftToEnglish, extra: cameraPrompt },
  pl: { count: 1854, missing: leftToEnglish, extra: [...cameraPrompt, ...heroCounts.map((key) => `${key}_few`)] },
  it: {
    count: 1849,
    missing: [...leftToEnglish, 'artist.hero.albumsCount_one', 'artist.hero.photocardsCount_one'],
    extra: cameraPrompt,
  },
  id: { count: 1847, missing: [...leftToEnglish, ...singulars], extra: cameraPrompt },
  ko: { count: 1847, missing: [...leftToEnglish, ...singulars], extra: cameraPrompt },
};
