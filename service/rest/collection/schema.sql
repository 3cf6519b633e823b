-- One revision counter per account; each change of the collection raises it and marks the changed row with it.
create table collection (
  userId text primary key references user (id) on delete cascade,
  revision integer not null default 0,
  -- Drawn at the first sync and never part of the sample data, so that a cursor from before a reset is told apart.
  epoch text
);

-- A removed status keeps its row with quantity 0, so that devices hear of the removal.
create table userPhotocard (
  userId text not null references user (id) on delete cascade,
  photocardId text not null references photocard (id) on delete cascade,
  status text not null check (status in ('have', 'want', 'getting', 'trading')),
  quantity integer not null,
  revision integer not null,
  createdAt text not null,
  primary key (userId, photocardId, status)
) without rowid;
create index userPhotocard_photocard on userPhotocard (photocardId, status);
create index userPhotocard_status on userPhotocard (userId, status, createdAt, quantity, revision);
