import { offerDownload } from '../files/offerDownload.web';
import type { Sharing } from './types';

export const sharing: Sharing = {
  async shareLink({ url }) {
    await navigator.clipboard.writeText(url);
    return 'copied';
  },
  canShareFiles: async () => true,
  shareFile: offerDownload,
};
