/*
 * Tells the shared proposal form how to check, send and word a POB, which has no details besides
 * its name.
 */
import { createPobSchema } from '@/domain/schemas/pob';
import { describeRevision, type ProposalKind } from '../frame/ProposalKind';

export const pobProposal: ProposalKind<object> = {
  resource: 'pob',
  // The schema gets the name as typed, while both bodies below send it trimmed.
  isValid: ({ name }) => createPobSchema.safeParse({ name }).success,
  buildCreateBody: ({ name }) => ({ name: name.trim() }),
  // An update also carries what `describeRevision` makes of the image key and the revision; a
  // creation sends the name alone.
  buildUpdateBody: ({ name }, imageKey, revision) => ({ name: name.trim(), ...describeRevision(imageKey, revision) }),
  texts: {
    title: 'scan.proposePobTitle',
    intro: 'scan.pobProposalIntro',
    namePlaceholder: 'scan.pobNamePlaceholder',
    checkingRights: 'scan.checkingProposalPermissions',
    submitError: 'scan.catalogueProposalSubmitError',
    add: 'scan.addPobToCatalogue',
    propose: 'scan.submitPobProposal',
    added: 'scan.pobAddedToCatalogue',
    addedMessage: 'scan.pobProposalFollowup',
    submitted: 'scan.pobProposalSubmitted',
    submittedMessage: 'scan.pobProposalFollowup',
  },
};
