/*
 * Holds what is special to label proposals: how they are checked, which bodies are sent and which
 * texts are shown. The check and the create request share one body builder, so the name is
 * validated just as it is sent, trimmed.
 */
import { createLabelSchema } from '@/domain/schemas/label';
import {
  describeRevision,
  PLACEHOLDER_IMAGE_KEY,
  type ProposalIdentity,
  type ProposalKind,
} from '../frame/ProposalKind';

const buildCreateLabelProposalBody = ({ name }: ProposalIdentity, imageKey: string | null) => ({
  name: name.trim(),
  imageKey,
});

/**
 * The real image key exists only after the upload, so the schema is given PLACEHOLDER_IMAGE_KEY.
 * The result therefore says nothing of whether an image was picked.
 */
const isLabelProposalValid = (input: ProposalIdentity) =>
  createLabelSchema.safeParse(buildCreateLabelProposalBody(input, PLACEHOLDER_IMAGE_KEY)).success;

/**
 * The image texts have no remove or stored entry, so the image field draws no remove button and
 * captions a stored picture with the selected text.
 */
export const labelProposal: ProposalKind<object> = {
  resource: 'label',
  isValid: isLabelProposalValid,
  buildCreateBody: buildCreateLabelProposalBody,
  // Used when the stored record carries a proposal revision; otherwise the submission takes the
  // create body.
  buildUpdateBody: ({ name }, imageKey, revision) => ({ name: name.trim(), ...describeRevision(imageKey, revision) }),
  texts: {
    title: 'scan.proposeLabelTitle',
    intro: 'scan.labelProposalIntro',
    namePlaceholder: 'scan.labelNamePlaceholder',
    image: {
      title: 'scan.labelImage',
      choose: 'scan.chooseLabelImage',
      change: 'scan.changeLabelImage',
      selected: 'scan.labelImageSelected',
      pickError: 'scan.labelImagePickError',
    },
    checkingRights: 'scan.checkingProposalPermissions',
    submitError: 'scan.catalogueProposalSubmitError',
    add: 'scan.addLabelToCatalogue',
    propose: 'scan.submitLabelProposal',
    added: 'scan.labelAddedToCatalogue',
    addedMessage: 'scan.labelProposalFollowup',
    submitted: 'scan.labelProposalSubmitted',
    submittedMessage: 'scan.labelProposalFollowup',
  },
};
