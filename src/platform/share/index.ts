import { isAvailableAsync, shareAsync } from 'expo-sharing';
import { Share } from 'react-native';
import type { Sharing } from './types';

export const sharing: Sharing = {
  async shareLink(payload) {
    await Share.share(payload);
    return 'offered';
  },
  canShareFiles: isAvailableAsync,
  shareFile: shareAsync,
};
