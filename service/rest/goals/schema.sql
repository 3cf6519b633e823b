create table collectionGoal (
  id text primary key,
  userId text not null references user (id) on delete cascade,
  name text not null,
  createdAt text not null
);
create index collectionGoal_user on collectionGoal (userId);

create table collectionGoalCard (
  goalId text not null references collectionGoal (id) on delete cascade,
  photocardId text not null references photocard (id) on delete cascade,
  rank integer not null,
  primary key (goalId, photocardId)
) without rowid;
