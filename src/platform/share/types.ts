/** The message holds the link too: Android passes on nothing else. */
export type SharePayload = { message: string; url: string };

export type Sharing = {
  /** Opens the system's share sheet. The browser copies the link instead, unseen: the caller has to say so. */
  shareLink(payload: SharePayload): Promise<'offered' | 'copied'>;
  canShareFiles(): Promise<boolean>;
  /** Offers a file of `files` to other apps; the browser downloads it. */
  shareFile(uri: string, options: { mimeType: string; UTI?: string; dialogTitle?: string }): Promise<void>;
};
