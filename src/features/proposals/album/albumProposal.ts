/*
 * Turns stored albums into form values, and form values into request bodies.
 * `getInitialAlbumDetails` gives the form its start; `describeAlbum` is the shared core of the
 * create and update bodies, which differ in how they carry the image and the revision.
 * `albumProposal` bundles the builders and the validity check with the translation keys of the
 * screen.
 */
import type { AlbumDetail } from '@/domain/records/catalogue';
import { createAlbumSchema } from '@/domain/schemas/album';
import { formatProposalDate, splitProposalLines } from '../frame/formValues';
import { getInitialArtistSelections, type InitialArtists } from '../frame/initialArtists';
import {
  describeRevision,
  PLACEHOLDER_IMAGE_KEY,
  type ProposalIdentity,
  type ProposalKind,
} from '../frame/ProposalKind';
import type { LinkedRecord } from '../frame/readiness';

/** `id` is null for a version that the album doesn't have yet. */
type AlbumVersionRow = { key: string; id: string | null; version: string };

export interface AlbumDetails {
  artists: LinkedRecord[];
  type: string;
  releaseDate: string;
  /** A new album's are lines of text. An edited one's are rows, so that a renamed version keeps its cards. */
  versions: string | AlbumVersionRow[];
}

type AlbumProposalInput = ProposalIdentity & AlbumDetails;

/**
 * Without a stored album, the artists come from the rest of the argument and the other fields
 * start empty. For a stored one, the version's id doubles as the row's key.
 */
export function getInitialAlbumDetails({ stored, ...entry }: InitialArtists & { stored?: AlbumDetail }): AlbumDetails {
  if (!stored) return { artists: getInitialArtistSelections(entry), type: '', releaseDate: '', versions: '' };
  return {
    artists: stored.artists,
    type: stored.type,
    releaseDate: formatProposalDate(stored.releaseDate),
    versions: stored.versions.map(({ id, version }) => ({ key: id, id, version })),
  };
}

/**
 * Lines of text become versions without an `id`; rows keep theirs, null for an added one. Rows are
 * trimmed before blank ones are dropped: ' A ' with id '1' and '  ' with id null leave just {
 * version: 'A', id: '1' }.
 */
const listVersions = (versions: AlbumDetails['versions']) =>
  typeof versions === 'string'
    ? splitProposalLines(versions).map((version) => ({ version }))
    : versions.map(({ id, version }) => ({ version: version.trim(), id })).filter(({ version }) => version !== '');

const describeAlbum = ({ name, publicId, artists, type, releaseDate, versions }: AlbumProposalInput) => ({
  name: name.trim(),
  publicId,
  artistIds: artists.map(({ id }) => id),
  type: type.trim(),
  releaseDate,
  versions: listVersions(versions),
});

/**
 * A null `imageKey` stays in the body here, unlike in the artist's create body, which leaves nulls
 * out.
 */
const buildCreateAlbumProposalBody = (input: AlbumProposalInput, imageKey: string | null) => ({
  ...describeAlbum(input),
  imageKey,
});

/**
 * `describeRevision` adds the revision that the edit started from, next to the image key.
 */
const buildUpdateAlbumProposalBody = (input: AlbumProposalInput, imageKey: string | null, revision: number) => ({
  ...describeAlbum(input),
  ...describeRevision(imageKey, revision),
});

/**
 * The artist count is tested apart from the schema. A placeholder stands in for the image key, so
 * a true result says nothing about whether an image has been chosen.
 */
const isAlbumProposalValid = (input: AlbumProposalInput) =>
  input.artists.length > 0 &&
  createAlbumSchema.safeParse(buildCreateAlbumProposalBody(input, PLACEHOLDER_IMAGE_KEY)).success;

export const albumProposal: ProposalKind<AlbumDetails> = {
  resource: 'album',
  isValid: isAlbumProposalValid,
  buildCreateBody: buildCreateAlbumProposalBody,
  buildUpdateBody: buildUpdateAlbumProposalBody,
  texts: {
    title: 'scan.proposeAlbumTitle',
    intro: 'scan.albumProposalIntro',
    namePlaceholder: 'scan.albumNamePlaceholder',
    image: {
      title: 'scan.albumCover',
      choose: 'scan.chooseAlbumCover',
      change: 'scan.changeAlbumCover',
      selected: 'scan.albumCoverSelected',
      pickError: 'scan.albumCoverPickError',
    },
    checkingRights: 'scan.checkingProposalRights',
    submitError: 'scan.albumProposalSubmitError',
    saveError: 'scan.editProposalSubmitError',
    add: 'scan.addAlbumToCatalogue',
    propose: 'scan.submitAlbumProposal',
    added: 'scan.albumAddedToCatalogue',
    addedMessage: 'scan.albumAddedToCatalogueMessage',
    submitted: 'scan.albumProposalSubmitted',
    submittedMessage: 'scan.albumProposalSubmittedMessage',
  },
};
