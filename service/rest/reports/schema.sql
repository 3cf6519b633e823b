-- Nobody reviews reports here, so all of them stay pending.
create table report (
  id text primary key,
  reporterId text not null references user (id) on delete cascade,
  entityType text not null check (entityType in ('photocard', 'artist', 'album', 'label', 'member')),
  entityId text not null,
  reason text not null,
  comment text,
  createdAt text not null
);
create index report_entity on report (entityId);
