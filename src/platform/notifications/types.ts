/** A notification as the app meets it again: received, tapped or still scheduled. Its data is unchecked. */
export type Notice = { id: string; data: unknown };

export type NoticeContent = { title: string; body: string; data: Record<string, unknown> };

export type NoticePermission = { status: 'granted' | 'denied' | 'undetermined'; canAskAgain: boolean };

/** A kind of notification that Android lets people tune or silence by itself. */
export type Channel = {
  id: string;
  name: string;
  importance: 'default' | 'max';
  /** Milliseconds: wait, vibrate, wait, vibrate. */
  vibrationPattern?: number[];
  lightColor?: string;
};

/** Gives the function that ends the listening. */
type Listen = (listener: (notice: Notice) => void) => () => void;

export type Notifications = {
  /** False on an emulator, which gets no pushes. */
  canUsePushNotifications: boolean;
  getPermission(): Promise<NoticePermission>;
  requestPermission(): Promise<NoticePermission>;
  /** Creates the channel, or updates it in place. */
  setChannel(channel: Channel): Promise<void>;
  /** What the service needs to reach this device; null in a build without a push project. */
  getPushToken(): Promise<string | null>;
  /** Shows it once, at that time. Gives the id by which it can be cancelled. */
  schedule(content: NoticeContent, at: Date, channelId: string): Promise<string>;
  listScheduled(): Promise<Notice[]>;
  cancel(id: string): Promise<void>;
  /** Notices that arrive while the app is in the foreground. */
  onReceived: Listen;
  onTapped: Listen;
  /** The latest tap until it is cleared: the only way to hear of the one that launched the app. */
  getLastNotificationResponse(): Notice | null;
  clearLastNotificationResponse(): void;
};
