create table tradingSettings (
  userId text primary key references user (id) on delete cascade,
  status text not null default 'not_activated' check (status in ('not_activated', 'active', 'paused', 'restricted')),
  reach text check (reach in ('country', 'region', 'worldwide')),
  hubVisible boolean not null default true,
  manualMutualFollowRequestsEnabled boolean not null default true,
  adultAttestedAt text,
  termsVersion text
);
