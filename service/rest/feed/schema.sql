-- What happened, as one collector (`recipientId`) reads it. `metadata` is the type's own JSON.
create table activity (
  id text primary key,
  recipientId text not null references user (id) on delete cascade,
  type text not null,
  actorId text references user (id) on delete cascade,
  artistId text references artist (id) on delete cascade,
  photocardIds list text not null default '[]',
  metadata json text,
  createdAt text not null
);
create index activity_recipient on activity (recipientId, createdAt);

-- Activities up to `readAt` count as read.
create table activityReadMark (
  userId text primary key references user (id) on delete cascade,
  readAt text not null
);
