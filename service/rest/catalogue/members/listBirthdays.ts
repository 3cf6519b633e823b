import type { z } from 'zod';
import type { Member } from '@/domain/records/catalogue';
import type { memberBirthdaysSchema } from '@/domain/schemas/member';
import type { Database } from '../../../database/Database';
import { withPicture } from '../../../http/pictures';
import type { Reader } from '../../../http/reader';
import { allMembers } from './readMember';

const twoDigits = (value: number) => String(value).padStart(2, '0');

export function listBirthdays(
  database: Database,
  { origin }: Reader,
  { month, day }: z.output<typeof memberBirthdaysSchema>,
): Member[] {
  const members = allMembers
    .where('proposal', '=', 'approved')
    .where('birthDate', 'like', `%-${twoDigits(month)}-${twoDigits(day)}`)
    .orderBy('name');
  return database.all(members).map(withPicture(origin));
}
