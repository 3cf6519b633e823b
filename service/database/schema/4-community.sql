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
  notify integer not null default 0,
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

-- What happened, as one collector (`recipientId`) reads it. `metadata` is the type's own JSON.
create table activity (
  id text primary key,
  recipientId text not null references user (id) on delete cascade,
  type text not null,
  actorId text references user (id) on delete cascade,
  artistId text references artist (id) on delete cascade,
  photocardIds text not null default '[]',
  metadata text,
  createdAt text not null
);
create index activity_recipient on activity (recipientId, createdAt);

create table conversation (
  id text primary key,
  type text not null,
  contextId text,
  readOnlyAt text,
  createdAt text not null,
  updatedAt text not null
);

create table conversationParticipant (
  conversationId text not null references conversation (id) on delete cascade,
  userId text not null references user (id) on delete cascade,
  readAt text,
  primary key (conversationId, userId)
) without rowid;
create index conversationParticipant_user on conversationParticipant (userId);

create table message (
  id text primary key,
  conversationId text not null references conversation (id) on delete cascade,
  senderId text references user (id) on delete set null,
  clientMessageId text,
  type text not null default 'text',
  content text not null,
  attachment text,
  metadata text,
  createdAt text not null,
  unique (senderId, clientMessageId)
);
create index message_conversation on message (conversationId, createdAt);

create table tradingSettings (
  userId text primary key references user (id) on delete cascade,
  status text not null default 'not_activated',
  reach text,
  hubVisible integer not null default 1,
  manualMutualFollowRequestsEnabled integer not null default 1,
  adultAttestedAt text,
  termsVersion text
);

create table dailyChallengeAttempt (
  userId text not null references user (id) on delete cascade,
  challengeId text not null,
  state text not null,
  totalScore integer not null default 0,
  startedAt text not null,
  completedAt text,
  primary key (userId, challengeId)
) without rowid;
