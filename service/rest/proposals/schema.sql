-- One entry of a collector's proposals. A creation stands as its record does, so only a change has a `status`, a
-- `revision` and a `payload` of its own.
create table userProposal (
  id text primary key,
  authorId text not null references user (id) on delete cascade,
  entityType text not null check (entityType in ('photocard', 'album', 'artist', 'member', 'label', 'pob')),
  entityId text not null,
  submissionType text not null check (submissionType in ('creation', 'change')),
  status text check (status in ('pending', 'approved', 'rejected')),
  revision integer,
  payload json text,
  createdAt text not null,
  updatedAt text not null
);
create index userProposal_author on userProposal (authorId, createdAt);
create index userProposal_entity on userProposal (entityId);

create table proposalReview (
  proposalId text not null references userProposal (id) on delete cascade,
  reviewedById text references user (id) on delete set null,
  decision text not null check (decision in ('accepted', 'rejected')),
  rejectionReasonCode text check (rejectionReasonCode in ('spam-or-abuse', 'inaccurate-data', 'missing-context',
    'duplicate', 'low-quality-content', 'bad-crop', 'watermark', 'wrong-entity', 'other')),
  rejectionReason text,
  reviewedAt text not null
);
create index proposalReview_proposal on proposalReview (proposalId);
