-- Nobody reviews reports here, so all of them stay pending.
create table report (
  id text primary key,
  reporterId text not null references user (id) on delete cascade,
  entityType text not null check (entityType in ('photocard', 'artist', 'album', 'label', 'member', 'user',
    'message', 'tradeRequest')),
  entityId text not null,
  -- Whom a report on a profile, a message or a trade is about.
  reportedUserId text,
  reason text not null,
  comment text,
  createdAt text not null
);
create index report_entity on report (entityId);
