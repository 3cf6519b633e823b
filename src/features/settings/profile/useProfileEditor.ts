import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import type { SessionUser } from '@/core/session/types';
import type { Profile } from '@/domain/records/profiles';
import { createProfileEditorCommands } from './commands';
import { ProfileEditor } from './ProfileEditor';

/** One editor for the life of a screen, which is keyed by its user. What is unsaved when the screen closes is discarded. */
export function useProfileEditor(user: SessionUser, profile: Profile | undefined) {
  const queryClient = useQueryClient();
  const [editor] = useState(() => new ProfileEditor(user, createProfileEditorCommands(user.id, queryClient)));
  const state = useSyncExternalStore(editor.subscribe, editor.getState);

  useLayoutEffect(() => {
    if (profile) editor.hydrate(profile);
  }, [editor, profile]);
  useEffect(() => () => editor.discard(), [editor]);

  return { editor, state };
}
