create table dailyChallengeAttempt (
  userId text not null references user (id) on delete cascade,
  challengeId text not null,
  state text not null check (state in ('started', 'completed')),
  totalScore integer not null default 0,
  startedAt text not null,
  completedAt text,
  primary key (userId, challengeId)
) without rowid;
