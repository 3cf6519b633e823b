import type { AppLanguage } from '@/locales/types';

/** How a language departs from English on purpose. In everything else it follows English key by key. */
interface LanguageRules {
  /** Keys that the language leaves to English. No screen looks them up. */
  missing: readonly string[];
  /** Keys that only this language has. */
  extra: readonly string[];
}

/** Scanning many photos from the library at once. */
const libraryScan = `
  batchScan libraryTitle libraryMessage librarySelectionHint selectImages imagesSelected selectedImages
  selectedImagesCount removeSelectedImage selectDifferentImages validateImages openSettings batchReviewTitle
  batchReviewSummary ready processingShort errors batchItems currentImagePosition currentImageHint
  queuedForProcessingHint uploadingImage uploadingImageHint retryImage finishReview bestMatch addToCollection
  removeFromCollection otherStatuses emptyBatchTitle emptyBatchMessage processing processingHint results
  matchesFound`
  .trim()
  .split(/\s+/)
  .map((name) => `scan.${name}`);

const leftToEnglish = ['settings.legal', ...libraryScan];

const cameraPrompt = [
  'scan.permissionTitle',
  'scan.permissionMessage',
  'scan.grantPermission',
  'scan.tapToCapture',
  'scan.captureError',
];

const heroCounts = ['artist.hero.membersCount', 'artist.hero.albumsCount', 'artist.hero.photocardsCount'];

/** Languages without a singular keep "_one" only where a binder counts its cards. */
const singulars = [
  ...heroCounts,
  'artistSelection.subtitle',
  'label.artistsCount',
  'stansPhotocardsCount',
  'binder.cardsAdded',
  'binder.cardsIgnored',
  'goals.wantPreview',
].map((key) => `${key}_one`);

/** Where Polish counts 2 to 4 in a form of their own. */
const polishFews = [
  ...heroCounts,
  'birthdays.age',
  'binder.cardsAdded',
  'binder.photocardCount',
  'label.artistsCount',
].map((key) => `${key}_few`);

export const rules: Record<AppLanguage, LanguageRules> = {
  en: { missing: [], extra: [] },
  fr: { missing: [], extra: [] },
  pt: { missing: ['settings.legal'], extra: [] },
  de: { missing: leftToEnglish, extra: cameraPrompt },
  es: { missing: leftToEnglish, extra: cameraPrompt },
  pl: { missing: leftToEnglish, extra: [...cameraPrompt, ...polishFews] },
  it: {
    missing: [...leftToEnglish, 'artist.hero.albumsCount_one', 'artist.hero.photocardsCount_one'],
    extra: cameraPrompt,
  },
  id: { missing: [...leftToEnglish, ...singulars], extra: cameraPrompt },
  ko: { missing: [...leftToEnglish, ...singulars], extra: cameraPrompt },
};
