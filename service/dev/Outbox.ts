type ResetMail = {
  to: string;
  /** The link as the mail carries it: it checks the token and leads on to the app. */
  url: string;
  token: string;
  /** The same page in the web build. */
  webUrl: string;
  sentAt: string;
};

/** The mails that the service would have sent, newest last. */
export class Outbox {
  readonly mails: ResetMail[] = [];

  addResetLink(mail: { to: string; url: string; token: string }): void {
    const webUrl = new URL(`/reset-password?token=${encodeURIComponent(mail.token)}`, mail.url).href;
    this.mails.push({ ...mail, webUrl, sentAt: new Date().toISOString() });
  }

  clear(): void {
    this.mails.length = 0;
  }
}
