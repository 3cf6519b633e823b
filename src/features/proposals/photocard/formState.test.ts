/*
 * Plays lists of actions through the reducer and checks the payload built from the result, so most
 * cases cover the state and the comparison together. One card serves as the starting point and as
 * the side to compare with. Further cases check which missing back matters, who may try to apply
 * at once, and which completed albums open up.
 */
import type { Photocard } from '@/domain/records/photocards';
import type { PhotocardChangePayload } from '@/domain/records/proposals';
import {
  buildPhotocardChangeProposalPayload,
  canApplyPhotocardChangeDirectly,
  createPhotocardProposalInitialValues,
  openOwnAlbums,
} from './changePayload';
import {
  type EditProposalFormAction,
  editProposalFormReducer,
  hydrateEditProposalForm,
  isVersoMissing,
} from './formState';

const link = (id: string) => ({ id, publicId: id, name: id, image: null });
/**
 * Two members allow a reorder, one POB can be taken away, and there is a back to keep or remove.
 */
const photocard: Photocard = {
  id: 'card',
  createdAt: '',
  image: 'front.jpg',
  imageVerso: 'back.jpg',
  artists: [link('fox')],
  members: [link('songi'), link('rumin')],
  albums: [{ ...link('radio'), releaseDate: '', artists: [], isCompleted: true }],
  versions: [],
  pobs: [link('gift')],
};
const initial = createPhotocardProposalInitialValues(photocard);

/**
 * Opens the form as the screen would, with a proposed change if there is one, then applies the
 * actions in order.
 */
const fillAfter = (actions: EditProposalFormAction[], proposedPayload?: PhotocardChangePayload) =>
  actions.reduce(editProposalFormReducer, hydrateEditProposalForm({ photocard, proposedPayload }));

/**
 * Compares with the plain card, so a proposed change that is left alone comes out as the payload
 * again.
 */
const buildAfter = (...form: Parameters<typeof fillAfter>) =>
  buildPhotocardChangeProposalPayload(fillAfter(...form), initial);

/**
 * The mode has to come first: changing it clears a back that was already selected.
 */
const reuseBack: EditProposalFormAction[] = [
  { type: 'set-verso-mode', mode: 'select' },
  { type: 'select-existing-verso', photocardId: 'other', url: 'other.jpg' },
];
/**
 * The upload brings no dimensions, which is why the expected payload has neither width nor height.
 */
const replaceFront: EditProposalFormAction[] = [
  { type: 'front-picked', uri: 'new.jpg' },
  { type: 'front-uploaded', upload: { imageKey: 'new' } },
];

it.each<[string, EditProposalFormAction[], PhotocardChangePayload | null]>([
  ['another order', [{ type: 'set-members', value: [link('rumin'), link('songi')] }], null],
  ['no POB left', [{ type: 'set-pobs', value: [] }], { pobIds: [] }],
  ['a front of unknown size', replaceFront, { imageKey: 'new' }],
  [
    "a front that couldn't be shown at first",
    [...replaceFront, { type: 'front-image-unavailable' }, { type: 'front-image-restored' }],
    { imageKey: 'new' },
  ],
  ['a reused back', reuseBack, { existingVersoPhotocardId: 'other' }],
  ['a back of the albums before', [...reuseBack, { type: 'set-albums', value: [link('b')] }], { albumIds: ['b'] }],
  ['a removed back', [...reuseBack, { type: 'remove-verso' }], { imageVersoKey: null }],
  ['a removal taken back', [{ type: 'remove-verso' }, { type: 'set-verso-mode', mode: 'none' }], null],
])('tells the change after %s', (_, actions, payload) => {
  // The strict comparison also rejects a key whose value is undefined, so a size that isn't known
  // has to be absent.
  expect(buildAfter(actions)).toStrictEqual(payload);
});

// Covers a proposed upload of both pictures, a removed back and a reused one.
it.each<PhotocardChangePayload>([
  { imageKey: 'front', imageWidth: 1000, imageHeight: 1400, imageVersoKey: 'back' },
  { imageVersoKey: null },
  { existingVersoPhotocardId: 'other' },
])('returns to the proposed pictures after failed picks: %j', (proposedPayload) => {
  const source = { photocard, proposedPayload };
  // For the proposed removal, the upload mode first clears `removeVerso`; the failed pick then has
  // to bring it back together with the mode "none".
  const actions: EditProposalFormAction[] = [
    ...replaceFront,
    { type: 'front-pick-failed', source },
    { type: 'set-verso-mode', mode: 'upload' },
    { type: 'verso-picked', uri: 'new.jpg' },
    { type: 'verso-pick-failed', source },
  ];
  expect(buildAfter(actions, proposedPayload)).toStrictEqual(proposedPayload);
});

it('tries to apply at once only for staff, and without a pending link', () => {
  const pending = [{ ...link('new'), proposal: 'proposed' }];
  // Roles come as one text separated by commas, and spaces around them don't matter; the next case
  // shows that capitals do.
  expect(canApplyPhotocardChangeDirectly('user , moderator', initial)).toBe(true);
  expect(canApplyPhotocardChangeDirectly('Moderator', initial)).toBe(false);
  expect(canApplyPhotocardChangeDirectly('admin', { ...initial, selectedPobs: pending })).toBe(false);
});

it.each<[string, EditProposalFormAction[], boolean]>([
  ['a reused back', [], true],
  ['another one', [{ type: 'select-existing-verso', photocardId: 'third', url: 'third.jpg' }], false],
  ['no back', [{ type: 'set-verso-mode', mode: 'none' }], false],
  ['other albums', [{ type: 'set-albums', value: [link('b')] }], false],
  [
    'a back that the card has',
    [
      { type: 'verso-missing', url: 'back.jpg' },
      { type: 'set-verso-mode', mode: 'none' },
    ],
    true,
  ],
  ['its removal', [{ type: 'verso-missing', url: 'back.jpg' }, { type: 'remove-verso' }], false],
])("minds that a back can't be shown only while it is chosen: %s", (_, actions, isMissing) => {
  // Starts with "other.jpg" chosen and missing. Selecting "third.jpg" ends the complaint although
  // the first url stays in the list, and the mode "none" looks at the card's own "back.jpg"
  // instead.
  const form = fillAfter([...reuseBack, { type: 'verso-missing', url: 'other.jpg' }, ...actions]);
  expect(isVersoMissing(form, photocard.imageVerso)).toBe(isMissing);
});

it('lets a card return to its own completed album, but join no other, nor a rejected one', () => {
  const albums = [
    { ...link('radio'), proposal: 'approved', disabled: true },
    { ...link('other'), proposal: 'approved', disabled: true },
    { ...link('gone'), proposal: 'rejected', disabled: true },
  ] as const;
  // "gone" is among the card's own albums too, so only its rejection keeps it closed.
  const opened = openOwnAlbums([...albums], [link('radio'), link('gone')]);
  expect(opened.filter(({ disabled }) => !disabled)).toMatchObject([{ id: 'radio' }]);
});
