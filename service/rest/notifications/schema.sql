-- The choices as JSON; what is absent has its default.
create table notificationPreferences (
  userId text primary key references user (id) on delete cascade,
  preferences json text not null
);

-- A phone's push token belongs to the session that registered it last, and goes with it.
create table device (
  token text primary key,
  userId text not null references user (id) on delete cascade,
  sessionId text not null references session (id) on delete cascade,
  platform text not null,
  registeredAt text not null
);

-- Pushes on their way. They are stored with the change that causes them, so one that is rolled back sends nothing.
create table queuedPush (
  id text primary key,
  token text not null references device (token) on delete cascade,
  title text not null,
  body text not null,
  data json text not null
);
