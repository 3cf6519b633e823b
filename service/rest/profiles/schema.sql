create table profile (
  userId text primary key references user (id) on delete cascade,
  bio text,
  twitter text,
  instagram text,
  discord text,
  country text
);

create table stan (
  userId text not null references user (id) on delete cascade,
  artistId text not null references artist (id) on delete cascade,
  rank integer not null,
  createdAt text not null,
  primary key (userId, artistId)
) without rowid;

create table bias (
  userId text not null references user (id) on delete cascade,
  memberId text not null references member (id) on delete cascade,
  rank integer not null,
  createdAt text not null,
  primary key (userId, memberId)
) without rowid;

create table follow (
  followerId text not null references user (id) on delete cascade,
  followedId text not null references user (id) on delete cascade,
  notify boolean not null default false,
  createdAt text not null,
  primary key (followerId, followedId)
) without rowid;
create index follow_followed on follow (followedId);

create table block (
  blockerId text not null references user (id) on delete cascade,
  blockedId text not null references user (id) on delete cascade,
  createdAt text not null,
  primary key (blockerId, blockedId)
) without rowid;
