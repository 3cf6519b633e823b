type Hold = { holders: number; waiting: (() => void)[] };

const holds = new Map<string, Hold>();

/** Keeps a file from `deleteScanFileWhenUnused` until the given function is called; a second call does nothing. */
export function retainScanFile(uri: string): () => void {
  const hold = holds.get(uri) ?? { holders: 0, waiting: [] };
  holds.set(uri, hold);
  hold.holders += 1;

  let isReleased = false;
  return () => {
    if (isReleased) return;
    isReleased = true;
    hold.holders -= 1;
    if (hold.holders > 0) return;
    holds.delete(uri);
    for (const resume of hold.waiting) resume();
  };
}

/** Runs the deletion at once, or when the file's last holder lets go, and settles as it does. */
export async function deleteScanFileWhenUnused(uri: string, deleteFile: () => Promise<void> | void): Promise<void> {
  // A screen that takes over from another holds the file again before the deletion's turn has come.
  for (let hold = holds.get(uri); hold; hold = holds.get(uri)) {
    const { waiting } = hold;
    await new Promise<void>((resume) => waiting.push(resume));
  }
  await deleteFile();
}
