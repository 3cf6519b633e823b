import type { CredentialCheck } from '@/domain/records/account';
import type { Database } from '../database/Database';
import { query } from '../database/query';

/** Accounts that came through Google or Apple have no password, until they set one by a reset link. */
export function checkCredential(database: Database, userId: string): CredentialCheck {
  const credential = database.get(
    query.selectFrom('account').select('id').where('userId', '=', userId).where('providerId', '=', 'credential'),
  );
  return { hasCredential: credential !== undefined };
}
