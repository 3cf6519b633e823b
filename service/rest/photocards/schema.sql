-- The back of a card. Cards of one set share it.
create table verso (
  id text primary key,
  imageKey text not null
);

create table photocard (
  id text primary key,
  type text not null check (type in ('photocard', 'pre_order_benefit', 'lucky_draw', 'event', 'fan_sign',
    'broadcast', 'seasons_greetings', 'merchandise')),
  imageKey text not null,
  imageWidth integer,
  imageHeight integer,
  versoId text references verso (id) on delete set null,
  proposal text not null default 'approved' check (proposal in ('proposed', 'approved', 'rejected', 'withdrawn')),
  proposalRevision integer not null default 0,
  createdById text references user (id) on delete set null,
  clientSubmissionId text,
  createdAt text not null,
  unique (createdById, clientSubmissionId)
);
create index photocard_createdAt on photocard (createdAt);
create index photocard_verso on photocard (versoId);

create table photocardArtist (
  photocardId text not null references photocard (id) on delete cascade,
  artistId text not null references artist (id) on delete cascade,
  primary key (photocardId, artistId)
) without rowid;
create index photocardArtist_artist on photocardArtist (artistId);

create table photocardMember (
  photocardId text not null references photocard (id) on delete cascade,
  memberId text not null references member (id) on delete cascade,
  primary key (photocardId, memberId)
) without rowid;
create index photocardMember_member on photocardMember (memberId);

create table photocardAlbum (
  photocardId text not null references photocard (id) on delete cascade,
  albumId text not null references album (id) on delete cascade,
  primary key (photocardId, albumId)
) without rowid;
create index photocardAlbum_album on photocardAlbum (albumId);

create table photocardVersion (
  photocardId text not null references photocard (id) on delete cascade,
  albumVersionId text not null references albumVersion (id) on delete cascade,
  primary key (photocardId, albumVersionId)
) without rowid;
create index photocardVersion_version on photocardVersion (albumVersionId);

create table photocardPob (
  photocardId text not null references photocard (id) on delete cascade,
  pobId text not null references pob (id) on delete cascade,
  primary key (photocardId, pobId)
) without rowid;
create index photocardPob_pob on photocardPob (pobId);
