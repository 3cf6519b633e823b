import { sql } from 'kysely';
import type { PhotocardContext } from '@/domain/schemas/photocardContext';
import { contains, query } from '../../database/query';
import { cardsOfAlbums } from './cardsOf';

type AlbumContext = Extract<PhotocardContext, { type: 'album' }>;

const pobs = query.selectFrom('photocardPob').innerJoin('pob', 'pob.id', 'pobId').select('photocardId');
const versions = query
  .selectFrom('photocardVersion')
  .innerJoin('albumVersion', 'albumVersion.id', 'albumVersionId')
  .select('photocardId');

const isPob = sql<number>`exists (select 1 from photocardPob where photocardId = photocard.id)`;

/**
 * Members stand as on their artist's page: current before former ones, the eldest first, and cards of nobody last.
 * Of each member, the album's own cards come by version and then the POBs by name. "~" sorts after all other keys.
 */
const sortKeyIn = (albumId: string) => sql<string>`concat_ws(' ',
  not exists (
    select 1 from artistMember join albumArtist using (artistId)
    where albumId = ${albumId} and memberId = member.id and leaveDate is null
  ),
  coalesce(member.birthDate, '~'),
  coalesce(member.id, '~'),
  coalesce((select min(hex(pob.name)) from photocardPob join pob on pob.id = pobId where photocardId = photocard.id), '-'),
  coalesce((
    select min(format('%04d', rank)) from photocardVersion join albumVersion on albumVersion.id = albumVersionId
    where photocardId = photocard.id and albumId = ${albumId}
  ), '~'),
  photocard.createdAt,
  photocard.id
)`;

/** The approved cards of an album that pass its filters, once for each of their members. Keys ascend. */
export function selectAlbumItems(context: AlbumContext) {
  const { albumId, versionId, query: text } = context;
  const memberIds = context.memberId ? [context.memberId] : context.memberIds;
  let items = query
    .selectFrom('photocard')
    .leftJoin('photocardMember', 'photocardMember.photocardId', 'photocard.id')
    .leftJoin('member', 'member.id', 'photocardMember.memberId')
    .select(['photocard.id as photocardId', 'member.id as memberId', 'member.name as memberName'])
    .select([isPob.as('isPob'), sortKeyIn(albumId).as('sortKey')])
    .where('photocard.proposal', '=', 'approved')
    .where('photocard.id', 'in', cardsOfAlbums([albumId]));

  if (memberIds?.length) items = items.where('member.id', 'in', memberIds);
  if (versionId) items = items.where('photocard.id', 'in', versions.where('albumVersionId', '=', versionId));
  if (context.isPob !== undefined) items = items.where(isPob, '=', Number(context.isPob));
  if (text) {
    items = items.where((eb) =>
      eb.or([
        contains(eb.ref('member.name'), text),
        eb('photocard.id', 'in', versions.where('albumId', '=', albumId).where(contains(sql.ref('version'), text))),
        eb('photocard.id', 'in', pobs.where(contains(sql.ref('pob.name'), text))),
      ]),
    );
  }
  return items;
}
