import { useEffect, useRef, useState } from 'react';
import { captureMobileException } from '@/core/errors/capture';
import type { ImageFile } from '@/platform/images/types';
import type { CommitEditedImage, EditorImage } from './editorImage';
import { commitImageExport, exportImageEdit } from './exportImageEdit';
import { createImageEdit, type ImageEdit, validateImageEdit } from './imageEdit';
import {
  detectCardBoundary,
  discardEditorFile,
  nativeImageProcessor,
  prepareWorkingCopy,
  type WorkingCopy,
} from './imageProcessor';

/** The editor's time with one photo, and the temporary files that end with it. */
class EditorSession {
  isOpen = true;
  /** The collector has placed or accepted corners: found ones must no longer replace them. */
  isTouched = false;
  #files: string[] = [];

  /** Takes a file over. One that comes after the end is deleted at once, and the answer is false. */
  adopt(uri: string): boolean {
    if (this.isOpen) this.#files.push(uri);
    else void discardEditorFile(uri);
    return this.isOpen;
  }

  close(): void {
    this.isOpen = false;
    for (const uri of this.#files.splice(0)) void discardEditorFile(uri);
  }
}

type Phase = 'busy' | 'ready' | 'failed';

/** The state of the crop editor. It stays with the photo that it was opened on. */
export function useImageEditor(image: EditorImage, onCommit: CommitEditedImage) {
  const [{ sourceUri, earlierEdit }] = useState({ sourceUri: image.source?.uri ?? image.uri, earlierEdit: image.edit });
  const [edit, setEdit] = useState(earlierEdit ?? createImageEdit);
  const [workingCopy, setWorkingCopy] = useState<WorkingCopy>();
  const [phase, setPhase] = useState<Phase>('busy');
  const [viewportRevision, setViewportRevision] = useState(0);
  const currentSession = useRef<EditorSession>(null);

  useEffect(() => {
    const session = new EditorSession();
    currentSession.current = session;

    async function placeCorners(source: ImageFile) {
      try {
        const corners = await detectCardBoundary(source);
        if (corners && session.isOpen && !session.isTouched && !earlierEdit) setEdit({ ...createImageEdit(), corners });
      } catch (error) {
        if (session.isOpen) captureMobileException(error, { operation: 'image-editor.detect_boundary' });
      }
    }

    async function open() {
      try {
        const copy = await prepareWorkingCopy(sourceUri);
        if (!session.adopt(copy.uri)) return;
        setWorkingCopy(copy);
        setPhase('ready');
        void placeCorners(copy);
      } catch {
        if (session.isOpen) setPhase('failed');
      }
    }

    void open();
    return () => session.close();
  }, [sourceUri, earlierEdit]);

  const busy = phase === 'busy';
  const valid = validateImageEdit(edit);

  function update(next: ImageEdit) {
    // Keys and screen readers still reach the corners while touches are shut out.
    if (busy || !currentSession.current) return;
    currentSession.current.isTouched = true;
    setPhase('ready');
    setEdit(next);
  }

  function changeOrientation(next: ImageEdit) {
    update(next);
    setViewportRevision((revision) => revision + 1);
  }

  /** Never fails: a failure shows as `error`. */
  async function commit() {
    const session = currentSession.current;
    if (!session || !workingCopy || !valid || busy) return;
    session.isTouched = true;
    setPhase('busy');
    try {
      const source = { uri: sourceUri, ...workingCopy.fullSize };
      const result = await exportImageEdit(source, edit, nativeImageProcessor);
      if (session.adopt(result.uri)) await commitImageExport(result, onCommit, discardEditorFile);
      setPhase('ready');
    } catch {
      setPhase('failed');
    }
  }

  const error = phase === 'failed';
  return { edit, workingCopy, busy, error, valid, viewportRevision, update, changeOrientation, commit };
}
