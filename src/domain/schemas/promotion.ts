/*
 * Checks promotions, which either lead to a catalogue record or bring their own content. The base
 * object checks the fields one by one; updatePromotionSchema then settles the type and hands the
 * promotion to the check for its kind, which reports through a shared callback. The creation
 * schema adds one more rule on top, so whatever an update refuses is refused there too.
 */
import { z } from 'zod';
import { maxLength, timeText, trimmedNonEmptyString, trimmedString } from './fields';
import { looseFlagParameter, numberParameter } from './queryFields';

/** Promotions lead to an artist, to an album, or out of the catalogue. */
const promotionTargetTypes = ['artist', 'album', 'event', 'concert', 'marketing', 'partnership', 'custom'] as const;

const promotionTargetTypeSchema = z.enum(promotionTargetTypes);
export type PromotionTargetType = z.infer<typeof promotionTargetTypeSchema>;

/**
 * A text that is no address stops at the first check, so "shop" gives one issue and not a second
 * one about HTTPS. The scheme may be in capitals.
 */
const secureAddress = z
  .url({ abort: true })
  .check(maxLength(2048))
  .refine((address) => /^https:/i.test(address), 'Only HTTPS URLs are allowed');

const heading = trimmedNonEmptyString().check(maxLength(120));

/**
 * The targets and the content are optional here because what is needed depends on the type, which
 * is only settled later.
 */
const basePromotionSchema = z.object({
  type: promotionTargetTypeSchema.optional(),
  artistId: z.uuid().optional(),
  albumId: z.uuid().optional(),
  label: heading.optional(),
  title: heading.optional(),
  message: trimmedString.check(maxLength(500)).optional(),
  imageUrl: secureAddress.optional(),
  targetUrl: secureAddress.optional(),
  ctaLabel: trimmedString.check(maxLength(60)).optional(),
  startAt: timeText,
  endAt: timeText,
  priority: z.number().min(0).max(20).optional(),
  metadata: z.record(z.string().check(maxLength(100)), z.unknown()).optional(),
});

type PromotionForm = z.infer<typeof basePromotionSchema>;
/**
 * Ties an issue to a field that the form really has; a misspelt name does not compile.
 */
type Report = (field: keyof PromotionForm, error: string) => void;

/**
 * Both times are required in an update as well, so the period can be compared without looking up
 * the stored one.
 */
export const updatePromotionSchema = basePromotionSchema.superRefine((promotion, context) => {
  const report: Report = (field, message) => context.addIssue({ code: 'custom', path: [field], message });

  // Derived for the checks only; the parsed promotion keeps its type absent if none was given.
  const type = getTargetType(promotion);
  if (!type) {
    report('type', 'promotion.errors.target-type-required');
    // Without a type neither target check can be chosen, so this is the only issue reported, and
    // the period is not compared.
    return;
  }
  if (promotion.artistId && promotion.albumId) report('type', 'promotion.errors.single-target-required');
  if (type === 'artist' || type === 'album') checkCatalogueTarget(type, promotion, report);
  else checkOutsideTarget(type, promotion, report);
  // Compares moments, so times with different offsets are ordered correctly. An end equal to the
  // start is refused.
  if (Date.parse(promotion.startAt) >= Date.parse(promotion.endAt)) {
    report('endAt', 'calendar.errors.end-before-start');
  }
});

/** "custom" is kept for old promotions only. */
export const createPromotionSchema = updatePromotionSchema.refine(({ type }) => type !== 'custom', {
  path: ['type'],
  error: 'promotion.errors.custom-legacy-only',
});

export const filterPromotionSchema = z.object({
  active: looseFlagParameter.optional(),
  limit: numberParameter(z.int().min(1).max(50)).optional(),
  from: timeText.optional(),
  to: timeText.optional(),
});

function getTargetType({ type, albumId, artistId }: PromotionForm): PromotionTargetType | undefined {
  // A given type wins over the ids. With both ids and no type the result is "album", and the
  // double target is reported by the caller.
  return type ?? (albumId ? 'album' : artistId ? 'artist' : undefined);
}

/** Takes its name and picture from the record that it leads to. */
function checkCatalogueTarget(type: 'artist' | 'album', promotion: PromotionForm, report: Report): void {
  const { artistId, albumId, label, title, message, imageUrl, targetUrl, ctaLabel } = promotion;
  // The other kind of id counts as an error here too, so an artist promotion with both ids is
  // reported at artistId as well as at type.
  if (type === 'artist' && (!artistId || albumId)) report('artistId', 'promotion.errors.artist-required');
  if (type === 'album' && (!albumId || artistId)) report('albumId', 'promotion.errors.album-required');
  // An empty text does not count as content, so a form may send blank fields along with an album.
  if (label || title || message || imageUrl || targetUrl || ctaLabel) {
    report('type', 'promotion.errors.catalog-without-custom-content');
  }
}

/** Brings everything that it shows. */
function checkOutsideTarget(type: PromotionTargetType, promotion: PromotionForm, report: Report): void {
  const { artistId, albumId, label, title, imageUrl, targetUrl } = promotion;
  if (artistId || albumId) report('type', 'promotion.errors.external-without-catalog-target');
  // A title can replace the label only for "custom"; an event with just a title still lacks its
  // label.
  if (!label && !(type === 'custom' && title)) report('label', 'promotion.errors.label-required');
  if (!imageUrl) report('imageUrl', 'promotion.errors.image-url-required');
  if (!targetUrl) report('targetUrl', 'promotion.errors.target-url-required');
}
