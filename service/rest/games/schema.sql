-- A game of free play. One that is left is deleted; `score` and `completedAt` come with its completion.
create table gameAttempt (
  id text primary key,
  userId text not null references user (id) on delete cascade,
  mode text not null check (mode in ('guess_album', 'chronology')),
  scope json text not null,
  score integer,
  maximumScore integer not null,
  startedAt text not null,
  completedAt text
);
create index gameAttempt_user on gameAttempt (userId, completedAt);
create unique index gameAttempt_active on gameAttempt (userId) where completedAt is null;

-- A round keeps copies of what it shows, so a change of the catalogue can't reach a running game.
create table gameRound (
  id text primary key,
  attemptId text not null references gameAttempt (id) on delete cascade,
  position integer not null,
  imageKey text,
  options json text not null,
  -- The right choice, or all items from the oldest to the newest.
  solution list text not null,
  answer list text,
  difficulty integer,
  isCorrect boolean,
  unique (attemptId, position)
);

-- A day's challenge has the day as its id; only tests begin further ones, which count up in `number`.
create table dailyChallenge (
  id text primary key,
  day text not null,
  number integer not null,
  roundDurationMs integer not null,
  unique (day, number)
);

create table dailyChallengeRound (
  id text primary key,
  challengeId text not null references dailyChallenge (id) on delete cascade,
  position integer not null,
  imageKey text not null,
  choices json text not null,
  memberId text not null,
  memberName text not null,
  unique (challengeId, position)
);

create table dailyChallengeAttempt (
  userId text not null references user (id) on delete cascade,
  challengeId text not null references dailyChallenge (id) on delete cascade,
  state text not null check (state in ('started', 'completed')),
  totalScore integer not null default 0,
  startedAt text not null,
  currentRoundStartedAt text,
  completedAt text,
  primary key (userId, challengeId)
) without rowid;

create table dailyChallengeAnswer (
  userId text not null references user (id) on delete cascade,
  roundId text not null references dailyChallengeRound (id) on delete cascade,
  selectedMemberId text,
  score integer not null,
  usedRemainingMs integer not null,
  answeredAt text not null,
  primary key (userId, roundId)
) without rowid;
