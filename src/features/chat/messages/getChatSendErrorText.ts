import type { TFunction } from 'i18next';
import type { ChatSendErrorKey } from './getChatSendErrorKey';

/** No language holds the text about a read-only conversation, so it comes along here. */
export const getChatSendErrorText = (key: ChatSendErrorKey, t: TFunction): string =>
  key === 'chat.errors.readOnly' ? t('chat.errors.readOnly', 'This contextual conversation is read-only.') : t(key);
