create table binder (
  id text primary key,
  userId text not null references user (id) on delete cascade,
  name text not null,
  coverColor text not null default '#000000',
  coverImage text,
  gridRows integer not null,
  gridCols integer not null,
  isPhysical boolean not null default false,
  isPublic boolean not null default true,
  artistId text references artist (id) on delete set null,
  position integer not null,
  createdAt text not null
);
create index binder_user on binder (userId);

create table binderPage (
  id text primary key,
  binderId text not null references binder (id) on delete cascade,
  name text,
  position integer not null
);
create index binderPage_binder on binderPage (binderId);

create table binderSlot (
  pageId text not null references binderPage (id) on delete cascade,
  slotIndex integer not null,
  photocardId text references photocard (id) on delete set null,
  isPlaceholder boolean not null default false,
  primary key (pageId, slotIndex)
) without rowid;
create index binderSlot_photocard on binderSlot (photocardId);

-- What a bulk add did, for a client that asks again because the answer was lost.
create table binderBulkAdd (
  userId text not null references user (id) on delete cascade,
  operationId text not null,
  addedCount integer not null,
  ignoredCount integer not null,
  primary key (userId, operationId)
) without rowid;
