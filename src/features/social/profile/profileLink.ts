import { encodePathSegment } from '@/core/navigation/pathText';

/** A profile's address on the public web site. */
export const buildProfileShareUrl = (username: string, siteUrl: string) =>
  `${siteUrl.replace(/\/$/, '')}/profiles/${encodePathSegment(username)}`;
