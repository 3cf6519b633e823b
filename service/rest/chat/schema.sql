create table conversation (
  id text primary key,
  type text not null check (type in ('direct', 'trade')),
  contextId text,
  isFeedbackConversation boolean not null default false,
  readOnlyAt text,
  createdAt text not null,
  updatedAt text not null
);

create table conversationParticipant (
  conversationId text not null references conversation (id) on delete cascade,
  userId text not null references user (id) on delete cascade,
  -- The number of the last message that they have read.
  readThrough integer not null default 0,
  primary key (conversationId, userId)
) without rowid;
create index conversationParticipant_user on conversationParticipant (userId);

create table message (
  id text primary key,
  conversationId text not null references conversation (id) on delete cascade,
  -- Counts from 1 within the conversation: times can't order the messages of one millisecond.
  number integer not null,
  senderId text references user (id) on delete set null,
  clientMessageId text,
  type text not null default 'text' check (type in ('text', 'image', 'system')),
  content text not null,
  attachment json text,
  createdAt text not null,
  unique (conversationId, number),
  unique (senderId, clientMessageId)
);
