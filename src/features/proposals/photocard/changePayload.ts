/*
 * Reduces the form's values to a payload of what differs from a card, and decides whether that may
 * be tried at once and which albums stay open. The card is first brought into the shape of the
 * form, so that links can be compared by id. Pictures aren't compared: a front or back counts as
 * changed when the form holds a key, a chosen card or a removal for it. None of the functions
 * modifies its input.
 */
import { PhotocardType } from '@/domain/enums/photocards';
import { Proposal } from '@/domain/enums/proposals';
import type { Photocard } from '@/domain/records/photocards';
import type { PhotocardChangePayload } from '@/domain/records/proposals';
import { hasRole, Role, type RoleText } from '@/domain/roles';
import type { CatalogueSelectOption } from '@/features/catalogue/options/selectOptions';
import type { ScanMetadataFormState } from '@/features/scan/form/formState';
import type { VersoMode } from '@/features/scan/form/verso/versoState';
import type { SelectOption } from '@/ui/forms/multi-select/selectOption';
import { hasUnpublishedLink } from '../frame/readiness';

/** The type and the links of a card, as its form shows them. */
type PhotocardLinks = Omit<ScanMetadataFormState, 'albumSortField'>;

export interface PhotocardChangeProposalValues extends PhotocardLinks {
  /** Of a new front. */
  imageKey: string | null;
  imageDimensions?: { imageWidth?: number; imageHeight?: number };
  versoMode: VersoMode;
  /**
   * Has an effect only while `versoMode` is "none".
   */
  removeVerso: boolean;
  versoImageKey: string | null;
  selectedExistingPhotocardId: string | null;
}

const toOption = ({ id, name, image }: SelectOption): SelectOption => ({ id, name, image });

/**
 * A card without a type gets the default here, so an untouched form doesn't report a change of
 * type.
 */
export const createPhotocardProposalInitialValues = (photocard: Photocard): PhotocardLinks => ({
  selectedArtists: photocard.artists.map(toOption),
  selectedMembers: photocard.members.map(toOption),
  selectedAlbums: photocard.albums.map(toOption),
  selectedVersions: photocard.versions.map(({ id, version }) => ({ id, name: version })),
  selectedPobs: photocard.pobs.map(({ id, name }) => ({ id, name })),
  selectedPhotocardType: photocard.type ?? PhotocardType.Photocard,
});

/**
 * Pairs each field of the payload with its list in the form; `as const` keeps the names literal,
 * so that both sides can be indexed with them.
 */
const linkFields = [
  ['artistIds', 'selectedArtists'],
  ['memberIds', 'selectedMembers'],
  ['albumIds', 'selectedAlbums'],
  ['versionIds', 'selectedVersions'],
  ['pobIds', 'selectedPobs'],
] as const;

const isAmong = (options: SelectOption[], { id }: SelectOption) => options.some((option) => option.id === id);

/**
 * Without a key there is no new front, even if a preview is already shown. An unknown size is left
 * out instead of being sent as undefined.
 */
function describeFront({ imageKey, imageDimensions }: PhotocardChangeProposalValues): PhotocardChangePayload {
  if (!imageKey) return {};
  const { imageWidth, imageHeight } = imageDimensions ?? {};
  return { imageKey, ...(imageWidth && { imageWidth }), ...(imageHeight && { imageHeight }) };
}

/**
 * Null asks for the removal of the back, while a missing field leaves it alone. An upload mode
 * whose key hasn't arrived therefore changes nothing.
 */
function describeBack(values: PhotocardChangeProposalValues): PhotocardChangePayload {
  const { versoMode, removeVerso, versoImageKey, selectedExistingPhotocardId: existingId } = values;
  if (versoMode === 'none' && removeVerso) return { imageVersoKey: null };
  if (versoMode === 'upload' && versoImageKey) return { imageVersoKey: versoImageKey };
  if (versoMode === 'select' && existingId) return { existingVersoPhotocardId: existingId };
  return {};
}

/** What differs from the card, or null when nothing does. Another order of the same links is no change. */
export function buildPhotocardChangeProposalPayload(
  current: PhotocardChangeProposalValues,
  initial: PhotocardLinks,
): PhotocardChangePayload | null {
  const links: PhotocardChangePayload = {};
  if (current.selectedPhotocardType !== initial.selectedPhotocardType) links.type = current.selectedPhotocardType;
  for (const [field, list] of linkFields) {
    // Equal length and every id found is enough as long as no id occurs twice in a list.
    const isSame =
      current[list].length === initial[list].length && current[list].every((option) => isAmong(initial[list], option));
    // The whole new list is sent, not the difference: taking "rumin" from "songi" and "rumin"
    // gives ["songi"], and an emptied list gives [].
    if (!isSame) links[field] = current[list].map(({ id }) => id);
  }
  const payload = { ...links, ...describeFront(current), ...describeBack(current) };
  return Object.keys(payload).length > 0 ? payload : null;
}

const hasModerationRole = (role: RoleText) =>
  [Role.Admin, Role.Moderator, Role.Maintainer].some((staff) => hasRole(role, staff));

/** Only whether it is worth trying: the service knows whose cards a moderator may change. */
export const canApplyPhotocardChangeDirectly = (role: RoleText, links: PhotocardLinks): boolean =>
  hasModerationRole(role) &&
  !hasUnpublishedLink([links.selectedArtists, links.selectedMembers, links.selectedAlbums, links.selectedPobs].flat());

/** A completed album takes no new cards, but a card may return to its own. */
export const openOwnAlbums = (albums: CatalogueSelectOption[], ownAlbums: SelectOption[]): CatalogueSelectOption[] =>
  albums.map((album) =>
    album.proposal === Proposal.Approved && isAmong(ownAlbums, album) ? { ...album, disabled: false } : album,
  );
