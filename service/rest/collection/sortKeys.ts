/*
 * Maps each sort option of the collection to an SQL expression and a direction. Every key ends in
 * the card's id, so cards with equal dates or names still get distinct keys.
 */
import { type OrderByDirection, type RawBuilder, sql } from 'kysely';
import type { USER_PHOTOCARD_SORT_OPTIONS } from '@/domain/enums/sorting';
import { latestReleaseOf } from '../photocards/cardsOf';

type Sort = (typeof USER_PHOTOCARD_SORT_OPTIONS)[number];

const photocardId = sql.ref<string>('userPhotocard.photocardId');

/**
 * Names compare by their hex bytes. A card without a linked row gets '~', which sorts behind every
 * hex digit and so puts it last in ascending order.
 */
const firstName = (table: string, linkTable: string) => sql`coalesce((
  select min(hex(name)) from ${sql.table(linkTable)} as link join ${sql.table(table)} on id = ${sql.ref(`${table}Id`)}
  where link.photocardId = ${photocardId}
), '~')`;

/** The orders of `collectionSyncOrderKey`, by which devices sort, in a form by which SQL can cut pages. */
export const sortKeys: Record<Sort, { key: RawBuilder<string>; order: OrderByDirection }> = {
  added_at_desc: { key: sql`createdAt || ${photocardId}`, order: 'desc' },
  album_date_desc: { key: sql`coalesce(${latestReleaseOf(photocardId)}, '~') || ${photocardId}`, order: 'desc' },
  artist_group_asc: {
    key: sql`concat_ws(' ',
      ${firstName('artist', 'photocardArtist')},
      ${firstName('album', 'photocardAlbum')},
      ${firstName('member', 'photocardMember')},
      ${photocardId}
    )`,
    order: 'asc',
  },
};
