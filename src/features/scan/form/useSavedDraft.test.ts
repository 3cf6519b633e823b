/*
 * Checks that useSavedDraft passes on only objects other than the one the form opened with.
 */
import { renderHook } from '@testing-library/react-native';
import { useSavedDraft } from './useSavedDraft';

test('a form that was merely opened leaves no draft; each change does', async () => {
  const save = jest.fn();
  const opened = { name: '' };
  const { rerender } = await renderHook((draft: object) => useSavedDraft(draft, save), { initialProps: opened });
  await rerender(opened);
  expect(save).not.toHaveBeenCalled();
  await rerender({ name: 'Nari' });
  // Equal in content to `opened`, but a new object, so it is saved.
  await rerender({ name: '' });
  expect(save.mock.calls).toEqual([[{ name: 'Nari' }], [{ name: '' }]]);
});
