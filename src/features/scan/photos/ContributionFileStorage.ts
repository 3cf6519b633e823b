import { files } from '@/platform/files';
import { deleteScanFileWhenUnused } from './fileRetention';

const getFolder = () => `${files.documentFolder}contributions/`;

const EXTENSION = /\.[a-z\d]{2,5}(?=\?|$)/i;

/** The copies of photos that wait to be proposed: they outlast the picker's files and a restart. */
export const ContributionFileStorage = {
  /** Gives the address of the copy, which takes its extension from `fileName`, else from the source. */
  async copyToSession(sourceUri: string, baseName: string, fileName?: string | null): Promise<string> {
    const extension = EXTENSION.exec(fileName || sourceUri.replace(/^.*\//, ''))?.[0] ?? '.jpg';
    const uri = `${getFolder()}${baseName}${extension}`;
    await files.copy(sourceUri, uri);
    return uri;
  },

  listFiles: (): Promise<string[]> => files.list(getFolder()),

  /** Waits for an upload that is still reading the file. */
  deleteFile: (uri: string): Promise<void> => deleteScanFileWhenUnused(uri, () => files.remove(uri)),

  /** Deletes those of `uris` that are not among `keptUris`. Never fails. */
  async deleteFilesExcept(uris: readonly string[], keptUris: readonly string[] = []): Promise<void> {
    const unused = [...new Set(uris)].filter((uri) => uri && !keptUris.includes(uri));
    await Promise.allSettled(unused.map(ContributionFileStorage.deleteFile));
  },
};
