// Written by `npm run tables` from the schema.sql files.
import type { Generated } from 'kysely';

export type Tables = {
  account: {
    id: string;
    accountId: string;
    providerId: string;
    userId: string;
    accessToken: string | null;
    refreshToken: string | null;
    idToken: string | null;
    accessTokenExpiresAt: string | null;
    refreshTokenExpiresAt: string | null;
    scope: string | null;
    password: string | null;
    createdAt: string;
    updatedAt: string;
  };
  activity: {
    id: string;
    recipientId: string;
    type: string;
    actorId: string | null;
    targetUserId: string | null;
    artistId: string | null;
    photocardIds: Generated<string[]>;
    metadata: unknown;
    groupKey: string | null;
    createdAt: string;
  };
  activityReadMark: {
    userId: string;
    readAt: string;
  };
  album: {
    id: string;
    publicId: string;
    name: string;
    type: string;
    releaseDate: string;
    isCompleted: Generated<boolean>;
    imageKey: string | null;
    proposal: Generated<'proposed' | 'approved' | 'rejected' | 'withdrawn'>;
    proposalRevision: Generated<number>;
    createdById: string | null;
    createdAt: string;
  };
  albumArtist: {
    albumId: string;
    artistId: string;
    rank: number;
  };
  albumPossession: {
    userId: string;
    albumId: string;
    albumVersionId: string | null;
    quantity: number;
  };
  albumVersion: {
    id: string;
    albumId: string;
    version: string;
    rank: number;
  };
  artist: {
    id: string;
    publicId: string;
    name: string;
    aliases: Generated<string[]>;
    countries: Generated<string[]>;
    soloist: Generated<boolean>;
    debutDate: string | null;
    disbandDate: string | null;
    labelId: string | null;
    problematic: Generated<boolean>;
    imageKey: string | null;
    proposal: Generated<'proposed' | 'approved' | 'rejected' | 'withdrawn'>;
    proposalRevision: Generated<number>;
    createdById: string | null;
    createdAt: string;
  };
  artistMember: {
    artistId: string;
    memberId: string;
    rank: number;
    positions: Generated<string[]>;
    joinDate: string | null;
    leaveDate: string | null;
  };
  artistModerator: {
    artistId: string;
    userId: string;
    role: 'moderator' | 'maintainer';
  };
  artistParent: {
    parentId: string;
    childId: string;
  };
  bias: {
    userId: string;
    memberId: string;
    rank: number;
    createdAt: string;
  };
  binder: {
    id: string;
    userId: string;
    name: string;
    coverColor: Generated<string>;
    coverImage: string | null;
    gridRows: number;
    gridCols: number;
    isPhysical: Generated<boolean>;
    isPublic: Generated<boolean>;
    artistId: string | null;
    position: number;
    createdAt: string;
  };
  binderBulkAdd: {
    userId: string;
    operationId: string;
    addedCount: number;
    ignoredCount: number;
  };
  binderPage: {
    id: string;
    binderId: string;
    name: string | null;
    position: number;
  };
  binderSlot: {
    pageId: string;
    slotIndex: number;
    photocardId: string | null;
    isPlaceholder: Generated<boolean>;
  };
  block: {
    blockerId: string;
    blockedId: string;
    createdAt: string;
  };
  collection: {
    userId: string;
    revision: Generated<number>;
    epoch: string | null;
  };
  collectionGoal: {
    id: string;
    userId: string;
    name: string;
    createdAt: string;
  };
  collectionGoalCard: {
    goalId: string;
    photocardId: string;
    rank: number;
  };
  conversation: {
    id: string;
    type: 'direct' | 'trade';
    contextId: string | null;
    isFeedbackConversation: Generated<boolean>;
    readOnlyAt: string | null;
    createdAt: string;
    updatedAt: string;
  };
  conversationParticipant: {
    conversationId: string;
    userId: string;
    readThrough: Generated<number>;
  };
  dailyChallenge: {
    id: string;
    day: string;
    number: number;
    roundDurationMs: number;
  };
  dailyChallengeAnswer: {
    userId: string;
    roundId: string;
    selectedMemberId: string | null;
    score: number;
    usedRemainingMs: number;
    answeredAt: string;
  };
  dailyChallengeAttempt: {
    userId: string;
    challengeId: string;
    state: 'started' | 'completed';
    totalScore: Generated<number>;
    startedAt: string;
    currentRoundStartedAt: string | null;
    completedAt: string | null;
  };
  dailyChallengeRound: {
    id: string;
    challengeId: string;
    position: number;
    imageKey: string;
    choices: unknown;
    memberId: string;
    memberName: string;
  };
  device: {
    token: string;
    userId: string;
    sessionId: string;
    platform: string;
    registeredAt: string;
  };
  feedbackTicket: {
    id: string;
    userId: string;
    conversationId: string;
    type: 'bug' | 'feature' | 'data' | 'business' | 'other';
    subject: string;
    status: Generated<'pending' | 'answered' | 'closed'>;
  };
  follow: {
    followerId: string;
    followedId: string;
    notify: Generated<boolean>;
    createdAt: string;
  };
  gameAttempt: {
    id: string;
    userId: string;
    mode: 'guess_album' | 'chronology';
    scope: unknown;
    score: number | null;
    maximumScore: number;
    startedAt: string;
    completedAt: string | null;
  };
  gameRound: {
    id: string;
    attemptId: string;
    position: number;
    imageKey: string | null;
    options: unknown;
    solution: string[];
    answer: string[] | null;
    difficulty: number | null;
    isCorrect: boolean | null;
  };
  label: {
    id: string;
    publicId: string;
    name: string;
    imageKey: string | null;
    proposal: Generated<'proposed' | 'approved' | 'rejected' | 'withdrawn'>;
    proposalRevision: Generated<number>;
    createdById: string | null;
    createdAt: string;
  };
  member: {
    id: string;
    publicId: string;
    name: string;
    aliases: Generated<string[]>;
    birthDate: string | null;
    mainArtistId: string | null;
    imageKey: string | null;
    proposal: Generated<'proposed' | 'approved' | 'rejected' | 'withdrawn'>;
    proposalRevision: Generated<number>;
    createdById: string | null;
    createdAt: string;
  };
  message: {
    id: string;
    conversationId: string;
    number: number;
    senderId: string | null;
    clientMessageId: string | null;
    type: Generated<'text' | 'image' | 'system'>;
    content: string;
    attachment: unknown;
    createdAt: string;
  };
  minimalAppVersion: {
    version: string | null;
  };
  notificationPreferences: {
    userId: string;
    preferences: unknown;
  };
  patchNote: {
    id: string;
    version: string;
    summary: string;
    content: string | null;
    createdAt: string;
  };
  photocard: {
    id: string;
    type: 'photocard' | 'pre_order_benefit' | 'lucky_draw' | 'event' | 'fan_sign' | 'broadcast' | 'seasons_greetings' | 'merchandise';
    imageKey: string;
    imageWidth: number | null;
    imageHeight: number | null;
    versoId: string | null;
    proposal: Generated<'proposed' | 'approved' | 'rejected' | 'withdrawn'>;
    proposalRevision: Generated<number>;
    createdById: string | null;
    clientSubmissionId: string | null;
    createdAt: string;
  };
  photocardAlbum: {
    photocardId: string;
    albumId: string;
  };
  photocardArtist: {
    photocardId: string;
    artistId: string;
  };
  photocardMember: {
    photocardId: string;
    memberId: string;
  };
  photocardPob: {
    photocardId: string;
    pobId: string;
  };
  photocardVersion: {
    photocardId: string;
    albumVersionId: string;
  };
  pob: {
    id: string;
    name: string;
    imageKey: string | null;
    proposal: Generated<'proposed' | 'approved' | 'rejected' | 'withdrawn'>;
    proposalRevision: Generated<number>;
    createdById: string | null;
    createdAt: string;
  };
  profile: {
    userId: string;
    bio: string | null;
    twitter: string | null;
    instagram: string | null;
    discord: string | null;
    country: string | null;
  };
  promotion: {
    id: string;
    type: 'artist' | 'album' | 'event' | 'concert' | 'marketing' | 'partnership' | 'custom';
    artistId: string | null;
    albumId: string | null;
    label: string | null;
    message: string | null;
    imageKey: string | null;
    targetUrl: string | null;
    ctaLabel: string | null;
    startAt: string;
    endAt: string;
    priority: Generated<number>;
  };
  proposalReview: {
    proposalId: string;
    reviewedById: string | null;
    decision: 'accepted' | 'rejected';
    rejectionReasonCode: 'spam-or-abuse' | 'inaccurate-data' | 'missing-context' | 'duplicate' | 'low-quality-content' | 'bad-crop' | 'watermark' | 'wrong-entity' | 'other' | null;
    rejectionReason: string | null;
    reviewedAt: string;
  };
  queuedPush: {
    id: string;
    token: string;
    title: string;
    body: string;
    data: unknown;
  };
  report: {
    id: string;
    reporterId: string;
    entityType: 'photocard' | 'artist' | 'album' | 'label' | 'member' | 'user' | 'message' | 'tradeRequest';
    entityId: string;
    reportedUserId: string | null;
    reason: string;
    comment: string | null;
    createdAt: string;
  };
  session: {
    id: string;
    expiresAt: string;
    token: string;
    createdAt: string;
    updatedAt: string;
    ipAddress: string | null;
    userAgent: string | null;
    userId: string;
  };
  stan: {
    userId: string;
    artistId: string;
    rank: number;
    createdAt: string;
  };
  tradeConfirmation: {
    requestId: string;
    userId: string;
    createdAt: string;
  };
  tradeFeedback: {
    requestId: string;
    userId: string;
    outcome: 'positive' | 'safety_concern';
    safetyReason: string | null;
    comment: string | null;
    updatedAt: string;
  };
  tradeItem: {
    requestId: string;
    ownerId: string;
    photocardId: string;
    quantity: number;
    rank: number;
    isPaused: Generated<boolean>;
  };
  tradeRequest: {
    id: string;
    state: 'pending' | 'needs_update' | 'accepted' | 'completed' | 'closed' | 'declined' | 'cancelled' | 'expired' | 'blocked';
    initiatorId: string;
    recipientId: string;
    source: 'mutual_match' | 'partial_match' | 'mutual_follow';
    proposalId: string;
    proposalVersion: number;
    proposerId: string;
    expiresAt: string;
    acceptedAt: string | null;
    conversationId: string | null;
    createdAt: string;
    updatedAt: string;
  };
  tradingSettings: {
    userId: string;
    status: Generated<'not_activated' | 'active' | 'paused' | 'restricted'>;
    reach: 'country' | 'region' | 'worldwide' | null;
    hubVisible: Generated<boolean>;
    manualMutualFollowRequestsEnabled: Generated<boolean>;
    adultAttestedAt: string | null;
    termsVersion: string | null;
  };
  upload: {
    key: string;
    userId: string | null;
    profile: 'photocard' | 'album' | 'artist' | 'member' | 'label' | 'user';
    width: number;
    height: number;
    isUsed: Generated<boolean>;
    createdAt: string;
  };
  user: {
    id: string;
    name: string;
    email: string;
    emailVerified: number;
    image: string | null;
    createdAt: string;
    updatedAt: string;
    username: string | null;
    displayUsername: string | null;
    language: Generated<string>;
    role: Generated<string>;
  };
  userBadge: {
    userId: string;
    code: string;
    tier: number;
    progress: number;
    unlockedAt: string | null;
  };
  userPhotocard: {
    userId: string;
    photocardId: string;
    status: 'have' | 'want' | 'getting' | 'trading';
    quantity: number;
    revision: number;
    createdAt: string;
  };
  userProposal: {
    id: string;
    authorId: string;
    entityType: 'photocard' | 'album' | 'artist' | 'member' | 'label' | 'pob';
    entityId: string;
    submissionType: 'creation' | 'change';
    status: 'pending' | 'approved' | 'rejected' | null;
    revision: number | null;
    payload: unknown;
    createdAt: string;
    updatedAt: string;
  };
  verification: {
    id: string;
    identifier: string;
    value: string;
    expiresAt: string;
    createdAt: string;
    updatedAt: string;
  };
  verso: {
    id: string;
    imageKey: string;
  };
  visitStreak: {
    userId: string;
    lastDay: string;
    days: number;
  };
};
