import { createContext, type ReactNode, use, useMemo, useState } from 'react';

type BinderEditMode = { isEditMode: boolean; setEditMode: (isOn: boolean) => void };

const BinderEditContext = createContext<BinderEditMode | null>(null);

/** The edit mode that a binder's screen and its view share. It begins turned off. */
export function BinderEditProvider({ children }: { children: ReactNode }) {
  const [isEditMode, setEditMode] = useState(false);
  const editMode = useMemo(() => ({ isEditMode, setEditMode }), [isEditMode]);
  return <BinderEditContext value={editMode}>{children}</BinderEditContext>;
}

export function useBinderEditMode(): BinderEditMode {
  const editMode = use(BinderEditContext);
  if (!editMode) throw new Error('useBinderEditMode must be used within a BinderEditProvider');
  return editMode;
}
