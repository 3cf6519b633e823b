/*
 * Walks through one change of screens, in which the second list installs its context before the
 * first removes its own. The spies are not cleared, so the order of the steps matters.
 */
import { crashReporter } from '@/platform/crash-reporter';
import { installNativeListContext, recordNativeListAction } from './listContext';

const setTags = jest.spyOn(crashReporter, 'setTags').mockReturnValue();
const setContext = jest.spyOn(crashReporter, 'setContext').mockReturnValue();
const addBreadcrumb = jest.spyOn(crashReporter, 'addBreadcrumb').mockReturnValue();

test('a screen that loses focus late leaves the next screen its context', () => {
  // The count 4.7 is cut to 4, not rounded.
  const removeFirst = installNativeListContext({ screen: 'albums', listType: 'grid', itemCount: 4.7, layout: 'grid' });
  expect(setContext).toHaveBeenLastCalledWith('native_list', { item_count: 4, layout: 'grid' });
  const removeSecond = installNativeListContext({ screen: 'cards', listType: 'grid', itemCount: 9, layout: 'list' });

  // Does nothing, since the installed context is no longer the object this remover belongs to.
  removeFirst();
  expect(setTags).toHaveBeenLastCalledWith({ 'native_list.screen': 'cards', 'native_list.type': 'grid' });
  recordNativeListAction('albums', 'refresh');
  expect(addBreadcrumb).not.toHaveBeenCalled();
  recordNativeListAction('cards', 'refresh');
  expect(addBreadcrumb).toHaveBeenCalledTimes(1);

  // This remover's context is still the installed one, so the tags and the context are reset.
  removeSecond();
  expect(setTags).toHaveBeenLastCalledWith({ 'native_list.screen': 'none', 'native_list.type': 'none' });
  expect(setContext).toHaveBeenLastCalledWith('native_list', null);
});
