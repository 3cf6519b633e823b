create table patchNote (
  id text primary key,
  version text not null unique,
  summary text not null,
  content text,
  createdAt text not null
);

-- One row: the oldest version of the app that may still be used.
create table minimalAppVersion (
  version text
);
