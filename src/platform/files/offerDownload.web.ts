import { readBlob } from './store.web';

/** The browser reads the address some time after the click, and never says when it is done. */
const ADDRESS_LIFE_MS = 60_000;

/** Hands a file of ours to the browser's downloads, under its own name. The file may be removed afterwards. */
export async function offerDownload(uri: string): Promise<void> {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(await readBlob(uri));
  link.download = uri.slice(uri.lastIndexOf('/') + 1);
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), ADDRESS_LIFE_MS);
}
