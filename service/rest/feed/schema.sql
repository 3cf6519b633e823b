-- What happened, as one collector (`recipientId`) reads it. `metadata` is the type's own JSON.
create table activity (
  id text primary key,
  recipientId text not null references user (id) on delete cascade,
  type text not null,
  actorId text references user (id) on delete cascade,
  targetUserId text references user (id) on delete cascade,
  artistId text references artist (id) on delete cascade,
  photocardIds list text not null default '[]',
  metadata json text,
  -- Events with the same key share one entry, which moves up with each of them.
  groupKey text,
  createdAt text not null,
  unique (groupKey, recipientId)
);
create index activity_recipient on activity (recipientId, createdAt);

-- Activities up to `readAt` count as read.
create table activityReadMark (
  userId text primary key references user (id) on delete cascade,
  readAt text not null
);

-- Leads to an artist, to an album, or, with texts and a picture of its own, to an outside page.
create table promotion (
  id text primary key,
  type text not null check (type in ('artist', 'album', 'event', 'concert', 'marketing', 'partnership', 'custom')),
  artistId text references artist (id) on delete cascade,
  albumId text references album (id) on delete cascade,
  label text,
  message text,
  imageKey text,
  targetUrl text,
  ctaLabel text,
  startAt text not null,
  endAt text not null,
  priority integer not null default 0
);
