/*
 * Turns stored artists into form values, and form values into request bodies. `describeArtist`
 * gives the full set of fields; the update body sends it whole, while the create body is filtered
 * through `isFilled`. The validity check runs the schema on the create body, and `artistProposal`
 * bundles it all with the translation keys.
 */
import type { ArtistDetail } from '@/domain/records/catalogue';
import { createArtistSchema } from '@/domain/schemas/artist';
import { formatProposalDate, splitProposalLines } from '../frame/formValues';
import {
  describeRevision,
  PLACEHOLDER_IMAGE_KEY,
  type ProposalIdentity,
  type ProposalKind,
} from '../frame/ProposalKind';
import type { LinkedRecord } from '../frame/readiness';
import type { Subunit } from './subunitRules';

export interface ArtistDetails {
  /** One to a line. */
  aliases: string;
  /** Their codes. */
  countries: string[];
  soloist: boolean;
  /**
   * Empty if there is no date, which becomes null in the request.
   */
  debutDate: string;
  disbandDate: string;
  label: LinkedRecord | null;
  parents: LinkedRecord[];
  subunits: Subunit[];
}

type ArtistProposalInput = ProposalIdentity & ArtistDetails;

/**
 * Serves a new artist as well: without `stored`, each field falls back to its empty value.
 */
export const getInitialArtistDetails = (stored?: ArtistDetail): ArtistDetails => ({
  aliases: stored?.aliases.join('\n') ?? '',
  countries: stored?.countries ?? [],
  soloist: stored?.soloist ?? false,
  debutDate: formatProposalDate(stored?.debutDate),
  disbandDate: formatProposalDate(stored?.disbandDate),
  label: stored?.label ?? null,
  parents: stored?.parents ?? [],
  subunits: stored?.children ?? [],
});

/** With every field, so that an emptied one clears what is stored. */
const describeArtist = (input: ArtistProposalInput) => ({
  name: input.name.trim(),
  publicId: input.publicId,
  aliases: splitProposalLines(input.aliases),
  countries: [...new Set(input.countries)],
  soloist: input.soloist,
  debutDate: input.debutDate || null,
  disbandDate: input.disbandDate || null,
  labelId: input.label?.id ?? null,
  parentIds: input.parents.map(({ id }) => id),
  childIds: input.subunits.map(({ id }) => id),
});

/**
 * Just null and empty arrays count as unfilled. `soloist: false` therefore stays in a new artist's
 * body, and so does an empty name, which the schema can then judge.
 */
const isFilled = (value: unknown) => (Array.isArray(value) ? value.length > 0 : value !== null);

/**
 * With no aliases, no label and no image, the keys `aliases`, `labelId` and `imageKey` are absent,
 * not null.
 */
const buildCreateArtistProposalBody = (input: ArtistProposalInput, imageKey: string | null) =>
  Object.fromEntries(Object.entries({ ...describeArtist(input), imageKey }).filter(([, value]) => isFilled(value)));

/**
 * Must not be filtered like the create body: a field the collector has just emptied would go
 * missing, and the service couldn't tell that it should be cleared.
 */
const buildUpdateArtistProposalBody = (input: ArtistProposalInput, imageKey: string | null, revision: number) => ({
  ...describeArtist(input),
  ...describeRevision(imageKey, revision),
});

/**
 * The placeholder keeps a missing image from failing the schema, so the image has to be judged
 * elsewhere.
 */
const isArtistProposalValid = (input: ArtistProposalInput) =>
  createArtistSchema.safeParse(buildCreateArtistProposalBody(input, PLACEHOLDER_IMAGE_KEY)).success;

/**
 * The entries of `texts` are translation keys, not texts to show.
 */
export const artistProposal: ProposalKind<ArtistDetails> = {
  resource: 'artist',
  isValid: isArtistProposalValid,
  buildCreateBody: buildCreateArtistProposalBody,
  buildUpdateBody: buildUpdateArtistProposalBody,
  texts: {
    title: 'scan.proposeArtistTitle',
    intro: 'scan.artistProposalIntro',
    namePlaceholder: 'scan.artistNamePlaceholder',
    image: {
      title: 'scan.artistImage',
      choose: 'scan.chooseArtistImage',
      change: 'scan.changeArtistImage',
      selected: 'scan.artistImageSelected',
      pickError: 'scan.artistImagePickError',
    },
    checkingRights: 'scan.checkingArtistProposalRights',
    submitError: 'scan.artistProposalSubmitError',
    saveError: 'scan.editProposalSubmitError',
    add: 'scan.addArtistToCatalogue',
    propose: 'scan.submitArtistProposal',
    added: 'scan.artistAddedToCatalogue',
    addedMessage: 'scan.artistAddedToCatalogueMessage',
    submitted: 'scan.artistProposalSubmitted',
    submittedMessage: 'scan.artistProposalSubmittedMessage',
  },
};
