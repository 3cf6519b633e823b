create table tradingSettings (
  userId text primary key references user (id) on delete cascade,
  status text not null default 'not_activated' check (status in ('not_activated', 'active', 'paused', 'restricted')),
  reach text check (reach in ('country', 'region', 'worldwide')),
  hubVisible boolean not null default true,
  manualMutualFollowRequestsEnabled boolean not null default true,
  adultAttestedAt text,
  termsVersion text
);

-- The participants are no foreign keys: a request stays in the history of the one when the other account goes.
create table tradeRequest (
  id text primary key,
  -- Nothing writes "expired" when the time comes: an unanswered request is read as that from `expiresAt` on.
  state text not null check (state in ('pending', 'needs_update', 'accepted', 'completed', 'closed', 'declined',
    'cancelled', 'expired', 'blocked')),
  initiatorId text not null,
  recipientId text not null,
  source text not null check (source in ('mutual_match', 'partial_match', 'mutual_follow')),
  -- Only the active proposal is kept.
  proposalId text not null,
  proposalVersion integer not null,
  proposerId text not null,
  expiresAt text not null,
  acceptedAt text,
  conversationId text references conversation (id) on delete set null,
  createdAt text not null,
  updatedAt text not null
);
create index tradeRequest_initiator on tradeRequest (initiatorId);
create index tradeRequest_recipient on tradeRequest (recipientId);

create table tradeItem (
  requestId text not null references tradeRequest (id) on delete cascade,
  ownerId text not null,
  photocardId text not null references photocard (id) on delete cascade,
  quantity integer not null,
  rank integer not null,
  -- These copies are missing from their owner's lot.
  isPaused boolean not null default false,
  primary key (requestId, ownerId, photocardId)
) without rowid;
create index tradeItem_card on tradeItem (ownerId, photocardId);

-- A participant's declaration that the trade is completed.
create table tradeConfirmation (
  requestId text not null references tradeRequest (id) on delete cascade,
  userId text not null references user (id) on delete cascade,
  createdAt text not null,
  primary key (requestId, userId)
) without rowid;

create table tradeFeedback (
  requestId text not null references tradeRequest (id) on delete cascade,
  userId text not null references user (id) on delete cascade,
  outcome text not null check (outcome in ('positive', 'safety_concern')),
  safetyReason text,
  comment text,
  updatedAt text not null,
  primary key (requestId, userId)
) without rowid;
