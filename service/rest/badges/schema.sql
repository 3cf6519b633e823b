-- `progress` follows the data, also downwards; `tier` only rises. `unlockedAt` is when that tier was reached.
create table userBadge (
  userId text not null references user (id) on delete cascade,
  code text not null,
  tier integer not null,
  progress integer not null,
  unlockedAt text,
  primary key (userId, code)
) without rowid;

-- On how many days in a row, up to `lastDay`, a collector has used the app.
create table visitStreak (
  userId text primary key references user (id) on delete cascade,
  lastDay text not null,
  days integer not null
);
