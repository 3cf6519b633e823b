import type { Files } from '@/platform/files/types';
import { isOfflineSyncStop } from '../preparation/errors';

/** How a caller calls off a download. `shouldContinue` is asked when its turn comes. */
export type DownloadControl = { signal: AbortSignal; shouldContinue: () => boolean };

type StoredOfflineImage = {
  absolutePath: string;
  /** The file's name in the folder. */
  relativePath: string;
  /** This very call fetched the file. */
  downloaded: boolean;
};

type Options = {
  baseDir: string;
  files: Pick<Files, 'getSize' | 'remove'>;
  /** Must never leave a part of a file. */
  downloadFile: (url: string, to: string, control: DownloadControl) => Promise<void>;
  /** Names the file of an address: equal addresses must give equal texts. */
  versionForUrl: (url: string) => Promise<string>;
};

/** One file for each address, whichever cards and accounts show it. A file that is there is whole. */
export class OfflineImageCache {
  private readonly inFlightDownloads = new Map<string, Promise<boolean>>();

  constructor(private readonly options: Options) {}

  /** In bytes; null when there is no such file. */
  size(path: string): Promise<number | null> {
    return this.options.files.getSize(path);
  }

  async exists(path: string): Promise<boolean> {
    return (await this.size(path)) !== null;
  }

  remove(path: string): Promise<void> {
    return this.options.files.remove(path);
  }

  /** Downloads the picture unless it is there, or joins the download that is under way. */
  async store(sourceUrl: string, control: DownloadControl): Promise<StoredOfflineImage> {
    const { baseDir, versionForUrl } = this.options;
    const relativePath = `url-${encodeURIComponent(await versionForUrl(sourceUrl))}.${getExtension(sourceUrl)}`;
    const absolutePath = `${baseDir}/${relativePath}`;

    const mayBeJoined = this.inFlightDownloads.has(sourceUrl);
    const downloaded = await this.startOrJoin(sourceUrl, absolutePath, control).catch((error: unknown) => {
      // That was the stop of whoever began the download, who may be another account.
      if (mayBeJoined && isOfflineSyncStop(error)) return this.startOrJoin(sourceUrl, absolutePath, control);
      throw error;
    });
    return { absolutePath, relativePath, downloaded };
  }

  private startOrJoin(sourceUrl: string, path: string, control: DownloadControl): Promise<boolean> {
    const inFlight = this.inFlightDownloads.get(sourceUrl);
    if (inFlight) return inFlight.then(() => false);
    const download = this.downloadSharedImage(sourceUrl, path, control).finally(() =>
      this.inFlightDownloads.delete(sourceUrl),
    );
    this.inFlightDownloads.set(sourceUrl, download);
    return download;
  }

  /** Answers false when the file was there already. */
  private async downloadSharedImage(sourceUrl: string, path: string, control: DownloadControl): Promise<boolean> {
    if (await this.exists(path)) return false;
    await this.options.downloadFile(sourceUrl, path, control);
    return true;
  }
}

/** The address is foreign, and what is taken from it becomes part of a path. */
function getExtension(url: string): string {
  const [address = ''] = url.split(/[?#]/, 1);
  return /\.([a-z\d]{1,5})$/i.exec(address)?.[1]?.toLowerCase() ?? 'jpg';
}
