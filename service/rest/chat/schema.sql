create table conversation (
  id text primary key,
  type text not null check (type in ('direct', 'trade')),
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
  type text not null default 'text' check (type in ('text', 'image', 'system')),
  content text not null,
  attachment json text,
  metadata json text,
  createdAt text not null,
  unique (senderId, clientMessageId)
);
create index message_conversation on message (conversationId, createdAt);
