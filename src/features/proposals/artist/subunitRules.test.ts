/*
 * Pins down which subunits may be attached, kept or removed. The cases start from `staff`, whose
 * group would be published at once, and override just what they are about.
 */
import type { ArtistDetail } from '@/domain/records/catalogue';
import { getSubunitRules, type Subunit } from './subunitRules';

type Situation = Parameters<typeof getSubunitRules>[0];

/**
 * The flags of a request that neither failed nor waits for a connection.
 */
const settled = { isError: false, isPaused: false };
const staff: Situation = { rights: { ...settled, data: 'approved' }, links: [], editContext: settled };

const approved: Subunit = { id: 'approved', name: '', proposal: 'approved', canUpdate: true };
const pending: Subunit = { id: 'pending', name: '', proposal: 'proposed', canUpdate: true };
/**
 * The collector may not edit this one, so no row of the table below opens it.
 */
const foreign: Subunit = { id: 'foreign', name: '', proposal: 'proposed', canUpdate: false };

/**
 * Builds a stored group with just the fields needed here; `canUpdate` becomes `actions.update`, as
 * on a stored child.
 */
const group = (proposal: ArtistDetail['proposal'], subunits: Subunit[] = []) => ({
  proposal,
  children: subunits.map(({ id, canUpdate }) => ({ id, actions: { update: canUpdate } })) as ArtistDetail['children'],
});

// An override replaces a whole top-level key, so the rows about rights spread `settled` or
// `staff.rights` again. In the last row the earlier answer is still in `data`, yet the failed
// check closes all three.
it.each<[string, Partial<Situation>, Subunit[]]>([
  ['a group that is published at once', {}, [approved, pending]],
  ['a group that goes to review', { rights: { ...settled, data: 'proposed' } }, [pending]],
  ['a group with a pending parent', { links: [pending] }, [pending]],
  ['an edited pending group', { stored: group('proposed') }, [pending]],
  ['an edited rejected group', { stored: group('rejected') }, [approved, pending]],
  ['rights that could not be checked again', { rights: { ...staff.rights, isError: true } }, []],
])('knows the subunits open to %s', (_, situation, open) => {
  const { canAttach } = getSubunitRules({ ...staff, ...situation });
  expect([approved, pending, foreign].filter(canAttach)).toEqual(open);
});

// `foreign` has to stay because its update right is false, while `pending` isn't among the stored
// children and may go. A paused check holds back even `approved`, although the data at hand would
// allow its removal.
it('lets existing subunits stay, and go only with the known right to edit them', () => {
  const stored = group('proposed', [approved, foreign]);
  const rules = getSubunitRules({ ...staff, stored, editContext: { ...settled, data: stored } });
  expect([approved, foreign].some(rules.blocksSubmission)).toBe(false);
  expect([approved, foreign, pending].filter(rules.canRemove)).toEqual([approved, pending]);

  const offline = getSubunitRules({ ...staff, stored, editContext: { ...settled, isPaused: true, data: stored } });
  expect(offline.canRemove(approved)).toBe(false);
});
