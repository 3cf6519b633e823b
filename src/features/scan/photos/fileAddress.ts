import { files } from '@/platform/files';

/** The last segment of an address, without query and fragment. */
export const getFileName = (uri: string): string => uri.replace(/[?#].*$/, '').replace(/^.*\//, '');

/** What phone and browser would read differently; no file of the app has it in its name. */
const AMBIGUOUS = /[?#\\\t\n\r]|%2f|%5c|%00/i;

function resolvePath(uri: string): string {
  const segments: string[] = [];
  for (const segment of decodeURIComponent(uri).split('/')) {
    if (segment === '..') segments.pop();
    else if (segment !== '' && segment !== '.') segments.push(segment);
  }
  return segments.join('/');
}

/** Whether the address, with its ".." resolved, names something within the folder. */
function isInFolder(uri: string, folder: string): boolean {
  if (!uri.startsWith(folder) || AMBIGUOUS.test(uri.slice(folder.length))) return false;
  try {
    return resolvePath(uri).startsWith(`${resolvePath(folder)}/`);
  } catch {
    return false;
  }
}

/** Whether the file is one of the app's own. A link can name any file of the phone, and only these may be uploaded. */
export const isAppFileUri = (uri: string): boolean =>
  isInFolder(uri, files.documentFolder) || isInFolder(uri, files.cacheFolder);
