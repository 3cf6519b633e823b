/*
 * Turns a stored member, or the artists that a form was opened with, into form values, and form
 * values into the bodies for creating and updating. The form holds empty texts where the bodies
 * hold null, and describeMember makes that change for both. Validity is judged on a finished
 * create body, so the schema sees the same trimmed and split values that would be sent.
 */
import type { MemberDetail } from '@/domain/records/catalogue';
import { createMemberSchema } from '@/domain/schemas/member';
import { cleanTexts, formatProposalDate, splitProposalLines } from '../frame/formValues';
import { getInitialArtistSelections, getInitialMainArtistId, type InitialArtists } from '../frame/initialArtists';
import { describeRevision, type ProposalIdentity, type ProposalKind } from '../frame/ProposalKind';
import type { LinkedRecord } from '../frame/readiness';

/** A member's time with one artist. */
export type MemberArtistFields = { joinDate: string; leaveDate: string; positions: string[] };

export interface MemberDetails {
  /** One to a line. */
  aliases: string;
  /**
   * Form text; the empty text stands for no date and is sent as null.
   */
  birthDate: string;
  artists: LinkedRecord[];
  /** By artist id. Entries outlive the choice: an artist who is chosen again gets back what was typed. */
  artistFields: Record<string, MemberArtistFields>;
  /** The empty text for none. */
  mainArtistId: string;
}

type MemberProposalInput = ProposalIdentity & MemberDetails;

export function getInitialMemberDetails({
  stored,
  ...entry
}: InitialArtists & { stored?: MemberDetail }): MemberDetails {
  // Without a stored member this is empty, so artistFields starts as an empty object and the
  // artists come from the entry instead.
  const affiliations = stored?.artists ?? [];
  return {
    aliases: stored?.aliases.join('\n') ?? '',
    birthDate: formatProposalDate(stored?.birthDate),
    artistFields: Object.fromEntries(
      affiliations.map(({ artist, joinDate, leaveDate, positions = [] }) => [
        artist.id,
        { joinDate: formatProposalDate(joinDate), leaveDate: formatProposalDate(leaveDate), positions },
      ]),
    ),
    // The main artist of an edited member may have been rejected, and is then none of the artists.
    ...chooseArtists(
      { mainArtistId: stored ? (stored.mainArtistId ?? '') : getInitialMainArtistId(entry) },
      stored ? affiliations.map(({ artist }) => artist) : getInitialArtistSelections(entry),
    ),
  };
}

/**
 * An artist who was just chosen has no entry yet and gets blank fields. They are not written into
 * artistFields, so an entry has to be added there once something is typed.
 */
export const getArtistFields = ({ artistFields }: MemberDetails, artistId: string): MemberArtistFields =>
  artistFields[artistId] ?? { joinDate: '', leaveDate: '', positions: [] };

/** The main artist stays only as one of the chosen. */
export const chooseArtists = ({ mainArtistId }: Pick<MemberDetails, 'mainArtistId'>, artists: LinkedRecord[]) => ({
  artists,
  mainArtistId: artists.some(({ id }) => id === mainArtistId) ? mainArtistId : '',
});

/**
 * Walks the chosen artists and looks up the fields of each. Walking artistFields instead would
 * also send artists who were taken out, since their entries are kept.
 */
const describeMember = (input: MemberProposalInput) => ({
  name: input.name.trim(),
  publicId: input.publicId,
  aliases: splitProposalLines(input.aliases),
  birthDate: input.birthDate || null,
  mainArtistId: input.mainArtistId || null,
  artists: input.artists.map(({ id }) => {
    // A date left as the empty text becomes null below, so a joinDate of '2024-03-05' with no
    // leaveDate is sent as that date and null.
    const { joinDate, leaveDate, positions } = getArtistFields(input, id);
    return { artistId: id, joinDate: joinDate || null, leaveDate: leaveDate || null, positions: cleanTexts(positions) };
  }),
});

const buildCreateMemberProposalBody = (input: MemberProposalInput, imageKey: string | null) => ({
  ...describeMember(input),
  imageKey,
});

const buildUpdateMemberProposalBody = (input: MemberProposalInput, imageKey: string | null, revision: number) => ({
  ...describeMember(input),
  ...describeRevision(imageKey, revision),
});

/**
 * Updates are judged by the create schema too. The image key is passed as null, so the result says
 * nothing about a chosen image.
 */
const isMemberProposalValid = (input: MemberProposalInput) =>
  createMemberSchema.safeParse(buildCreateMemberProposalBody(input, null)).success;

/**
 * The texts are translation keys, not wording to show.
 */
export const memberProposal: ProposalKind<MemberDetails> = {
  resource: 'member',
  isValid: isMemberProposalValid,
  buildCreateBody: buildCreateMemberProposalBody,
  buildUpdateBody: buildUpdateMemberProposalBody,
  texts: {
    title: 'scan.proposeMemberTitle',
    intro: 'scan.memberProposalIntro',
    namePlaceholder: 'scan.memberNamePlaceholder',
    image: {
      title: 'scan.memberImage',
      choose: 'scan.chooseMemberImage',
      change: 'scan.changeMemberImage',
      selected: 'scan.memberImageSelected',
      stored: 'scan.currentProposalImage',
      remove: 'scan.removeMemberImage',
      pickError: 'scan.memberImagePickError',
    },
    checkingRights: 'scan.checkingMemberProposalRights',
    submitError: 'scan.memberProposalSubmitError',
    saveError: 'scan.editProposalSubmitError',
    add: 'scan.addMemberToCatalogue',
    propose: 'scan.submitMemberProposal',
    added: 'scan.memberAddedToCatalogue',
    addedMessage: 'scan.memberAddedToCatalogueMessage',
    submitted: 'scan.memberProposalSubmitted',
    submittedMessage: 'scan.memberProposalSubmittedMessage',
  },
};
