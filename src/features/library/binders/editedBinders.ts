import { create } from 'zustand';
import { type BinderPageEdits, NO_PAGE_EDITS } from './pageEdits';

/** What is edited, by binder, while its edit mode is on. It outlives the screen: a save may fail after that has gone. */
export const useEditsByBinder = create<Record<string, BinderPageEdits | undefined>>(() => ({}));

/** For a new binder: outside edit mode its empty pockets would do nothing. */
export const beginEditing = (binderId: string) => useEditsByBinder.setState({ [binderId]: NO_PAGE_EDITS });
