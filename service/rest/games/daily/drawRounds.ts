import { randomUUID } from 'node:crypto';
import { picksFor } from '../../../art/picks';
import type { Database } from '../../../database/Database';
import { query } from '../../../database/query';
import { draw, preferring } from '../draw';
import { CHOICE_COUNT, ROUND_COUNT } from './rules';

export type Choice = { memberId: string; name: string; imageKey: string | null };

/**
 * The cards that show one member and not their name. Only of a drawn picture is that known: its key ends in its
 * finish, and two finishes print the name.
 */
const portraits = query
  .selectFrom('photocard')
  .innerJoin('photocardMember', 'photocardId', 'id')
  .select(['imageKey', 'memberId as ownerId'])
  .where('proposal', '=', 'approved')
  .where('imageKey', 'like', 'card/%')
  .where('imageKey', 'not like', '%/frame')
  .where('imageKey', 'not like', '%/signed')
  .groupBy('id')
  .having(({ fn }) => fn.countAll(), '=', 1)
  .orderBy('id');

const approvedMembers = query
  .selectFrom('member')
  .select(['id as memberId', 'name', 'imageKey', 'mainArtistId'])
  .where('proposal', '=', 'approved')
  .orderBy('id');

/** Each round asks for another member. The wrong choices come from their group as far as it reaches. */
export function drawRounds(database: Database, challengeId: string) {
  const picks = picksFor(`challenge:${challengeId}`);
  const cardsOf = database.groups(portraits);
  const members = database.all(approvedMembers);
  const pictured = members.filter(({ memberId }) => cardsOf(memberId).length > 0);

  return draw(picks, pictured, ROUND_COUNT).map((right, position) => {
    const others = draw(picks, members).filter(({ name }) => name !== right.name);
    const wrong = preferring(others, ({ mainArtistId }) => mainArtistId === right.mainArtistId);
    const choices: Choice[] = draw(picks, [right, ...wrong.slice(0, CHOICE_COUNT - 1)]).map(
      ({ memberId, name, imageKey }) => ({ memberId, name, imageKey }),
    );
    const { imageKey } = picks.one(cardsOf(right.memberId));
    return {
      id: randomUUID(),
      challengeId,
      position,
      imageKey,
      choices,
      memberId: right.memberId,
      memberName: right.name,
    };
  });
}
