-- The first four tables belong to the session library, which chooses their columns and writes them itself.
create table user (
  id text not null primary key,
  name text not null,
  email text not null unique,
  emailVerified integer not null,
  image text,
  createdAt date not null,
  updatedAt date not null,
  username text unique,
  displayUsername text,
  language text not null default 'en',
  role text not null default 'user'
);

create table session (
  id text not null primary key,
  expiresAt date not null,
  token text not null unique,
  createdAt date not null,
  updatedAt date not null,
  ipAddress text,
  userAgent text,
  userId text not null references user (id) on delete cascade
);
create index session_userId_idx on session (userId);

create table account (
  id text not null primary key,
  accountId text not null,
  providerId text not null,
  userId text not null references user (id) on delete cascade,
  accessToken text,
  refreshToken text,
  idToken text,
  accessTokenExpiresAt date,
  refreshTokenExpiresAt date,
  scope text,
  password text,
  createdAt date not null,
  updatedAt date not null
);
create index account_userId_idx on account (userId);

create table verification (
  id text not null primary key,
  identifier text not null,
  value text not null,
  expiresAt date not null,
  createdAt date not null,
  updatedAt date not null
);
create index verification_identifier_idx on verification (identifier);

create table profile (
  userId text primary key references user (id) on delete cascade,
  bio text,
  twitter text,
  instagram text,
  discord text,
  country text,
  activitiesReadAt text
);

-- The choices as JSON; what is absent has its default.
create table notificationPreferences (
  userId text primary key references user (id) on delete cascade,
  preferences text not null
);

-- A phone's push token belongs to the session that registered it last, and goes with it.
create table device (
  token text primary key,
  userId text not null references user (id) on delete cascade,
  sessionId text not null references session (id) on delete cascade,
  platform text not null,
  registeredAt text not null
);
