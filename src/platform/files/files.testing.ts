import type { Files } from './types';

/** A file by what tests ask of it. One without `width` and `height` is no picture. */
export type TestFile = { size: number; width?: number; height?: number };

/** Stands in for the phone's storage: `jest.mock('@/platform/files', () => require('@/platform/files/files.testing'))`. */
export const disk = new Map<string, TestFile>();

async function copy(from: string, to: string) {
  const file = disk.get(from);
  if (!file) throw new Error('The file does not exist');
  disk.set(to, file);
}

export const files: Files = {
  documentFolder: 'file:///app/files/',
  cacheFolder: 'file:///app/cache/',
  getSize: async (uri) => disk.get(uri)?.size ?? null,
  list: async (folder) => [...disk.keys()].filter((uri) => uri.startsWith(folder) && !uri.includes('/', folder.length)),
  download: () => Promise.reject(new Error('There is no network here')),
  copy,
  async move(from, to) {
    await copy(from, to);
    disk.delete(from);
  },
  remove: async (uri) => void disk.delete(uri),
  writeBase64: async (to, base64) => void disk.set(to, { size: base64.length }),
  appendToForm: async (form, field, { name }) => form.append(field, name),
};
