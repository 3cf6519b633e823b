-- A ticket's messages are those of its conversation.
create table feedbackTicket (
  id text primary key,
  userId text not null references user (id) on delete cascade,
  conversationId text not null unique references conversation (id) on delete cascade,
  type text not null check (type in ('bug', 'feature', 'data', 'business', 'other')),
  subject text not null,
  status text not null default 'pending' check (status in ('pending', 'answered', 'closed'))
);
create index feedbackTicket_user on feedbackTicket (userId);
