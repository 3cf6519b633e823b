-- One revision counter per account; each change of the collection raises it and marks the changed row with it.
create table collection (
  userId text primary key references user (id) on delete cascade,
  revision integer not null default 0
);

-- A removed status keeps its row with quantity 0, so that devices hear of the removal.
create table userPhotocard (
  userId text not null references user (id) on delete cascade,
  photocardId text not null references photocard (id) on delete cascade,
  status text not null,
  quantity integer not null,
  revision integer not null,
  createdAt text not null,
  primary key (userId, photocardId, status)
) without rowid;
create index userPhotocard_photocard on userPhotocard (photocardId, status);
create index userPhotocard_status on userPhotocard (userId, status, createdAt);

create table albumPossession (
  userId text not null references user (id) on delete cascade,
  albumId text not null references album (id) on delete cascade,
  albumVersionId text references albumVersion (id) on delete cascade,
  quantity integer not null
);
create unique index albumPossession_owner on albumPossession (userId, albumId, coalesce(albumVersionId, ''));

create table binder (
  id text primary key,
  userId text not null references user (id) on delete cascade,
  name text not null,
  coverColor text not null default '#000000',
  coverImage text,
  gridRows integer not null,
  gridCols integer not null,
  isPhysical integer not null default 0,
  isPublic integer not null default 1,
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
  isPlaceholder integer not null default 0,
  primary key (pageId, slotIndex)
) without rowid;
create index binderSlot_photocard on binderSlot (photocardId);

create table collectionGoal (
  id text primary key,
  userId text not null references user (id) on delete cascade,
  name text not null,
  createdAt text not null
);
create index collectionGoal_user on collectionGoal (userId);

create table collectionGoalCard (
  goalId text not null references collectionGoal (id) on delete cascade,
  photocardId text not null references photocard (id) on delete cascade,
  rank integer not null,
  primary key (goalId, photocardId)
) without rowid;
