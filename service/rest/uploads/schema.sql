-- A picture that a collector has sent; its file lies in the data folder. It outlives its uploader where the catalogue
-- shows it.
create table upload (
  key text primary key,
  userId text references user (id) on delete set null,
  profile text not null check (profile in ('photocard', 'album', 'artist', 'member', 'label', 'user')),
  width integer not null,
  height integer not null,
  -- A record, a proposal or an account has named it.
  isUsed boolean not null default false,
  createdAt text not null
);
create index upload_user on upload (userId);
