-- Every catalogue record is a proposal first: `proposal` tells whether it counts, `proposalRevision` rises with
-- each edit. Pictures are stored as keys; their addresses are made for each answer.
create table label (
  id text primary key,
  publicId text not null unique,
  name text not null,
  imageKey text,
  proposal text not null default 'approved' check (proposal in ('proposed', 'approved', 'rejected', 'withdrawn')),
  proposalRevision integer not null default 0,
  createdById text references user (id) on delete set null,
  createdAt text not null
);

create table artist (
  id text primary key,
  publicId text not null unique,
  name text not null,
  aliases list text not null default '[]',
  countries list text not null default '[]',
  soloist boolean not null default false,
  debutDate text,
  disbandDate text,
  labelId text references label (id) on delete set null,
  problematic boolean not null default false,
  imageKey text,
  proposal text not null default 'approved' check (proposal in ('proposed', 'approved', 'rejected', 'withdrawn')),
  proposalRevision integer not null default 0,
  createdById text references user (id) on delete set null,
  createdAt text not null
);
create index artist_name on artist (name collate nocase);

create table artistParent (
  parentId text not null references artist (id) on delete cascade,
  childId text not null references artist (id) on delete cascade,
  primary key (parentId, childId)
) without rowid;
create index artistParent_child on artistParent (childId);

create table artistModerator (
  artistId text not null references artist (id) on delete cascade,
  userId text not null references user (id) on delete cascade,
  role text not null check (role in ('moderator', 'maintainer')),
  primary key (artistId, userId, role)
) without rowid;

create table member (
  id text primary key,
  publicId text not null unique,
  name text not null,
  aliases list text not null default '[]',
  birthDate text,
  mainArtistId text references artist (id) on delete set null,
  imageKey text,
  proposal text not null default 'approved' check (proposal in ('proposed', 'approved', 'rejected', 'withdrawn')),
  proposalRevision integer not null default 0,
  createdById text references user (id) on delete set null,
  createdAt text not null
);

create table artistMember (
  artistId text not null references artist (id) on delete cascade,
  memberId text not null references member (id) on delete cascade,
  rank integer not null,
  positions list text not null default '[]',
  joinDate text,
  leaveDate text,
  primary key (artistId, memberId)
) without rowid;
create index artistMember_member on artistMember (memberId);

create table album (
  id text primary key,
  publicId text not null unique,
  name text not null,
  type text not null,
  releaseDate text not null,
  isCompleted boolean not null default false,
  imageKey text,
  proposal text not null default 'approved' check (proposal in ('proposed', 'approved', 'rejected', 'withdrawn')),
  proposalRevision integer not null default 0,
  createdById text references user (id) on delete set null,
  createdAt text not null
);
create index album_releaseDate on album (releaseDate);

create table albumArtist (
  albumId text not null references album (id) on delete cascade,
  artistId text not null references artist (id) on delete cascade,
  rank integer not null,
  primary key (albumId, artistId)
) without rowid;
create index albumArtist_artist on albumArtist (artistId);

create table albumVersion (
  id text primary key,
  albumId text not null references album (id) on delete cascade,
  version text not null,
  rank integer not null
);
create index albumVersion_album on albumVersion (albumId);

create table pob (
  id text primary key,
  name text not null,
  imageKey text,
  proposal text not null default 'approved' check (proposal in ('proposed', 'approved', 'rejected', 'withdrawn')),
  proposalRevision integer not null default 0,
  createdById text references user (id) on delete set null,
  createdAt text not null
);

create table albumPossession (
  userId text not null references user (id) on delete cascade,
  albumId text not null references album (id) on delete cascade,
  albumVersionId text references albumVersion (id) on delete cascade,
  quantity integer not null
);
create unique index albumPossession_owner on albumPossession (userId, albumId, coalesce(albumVersionId, ''));
