/** As the session client gives it a date, as the persisted store gives it back its text. */
type Timestamp = Date | string;

export type SessionRecord = {
  id: string;
  userId: string;
  /** Absent in the copy that the session store keeps over a restart. */
  token?: string;
  userAgent?: string | null;
  ipAddress?: string | null;
  expiresAt: Timestamp;
  updatedAt: Timestamp;
};

export type SessionUser = {
  id: string;
  name: string;
  username?: string | null;
  displayUsername?: string | null;
  image?: string | null;
  language?: string | null;
  /** Role names separated by commas; read it with `hasRole`. */
  role?: string | null;
  createdAt: Timestamp;
};

export type AuthSession = { session: SessionRecord; user: SessionUser };
