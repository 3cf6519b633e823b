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
    artistId: string | null;
    photocardIds: Generated<string[]>;
    metadata: unknown;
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
    readOnlyAt: string | null;
    createdAt: string;
    updatedAt: string;
  };
  conversationParticipant: {
    conversationId: string;
    userId: string;
    readAt: string | null;
  };
  dailyChallengeAttempt: {
    userId: string;
    challengeId: string;
    state: 'started' | 'completed';
    totalScore: Generated<number>;
    startedAt: string;
    completedAt: string | null;
  };
  device: {
    token: string;
    userId: string;
    sessionId: string;
    platform: string;
    registeredAt: string;
  };
  follow: {
    followerId: string;
    followedId: string;
    notify: Generated<boolean>;
    createdAt: string;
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
    senderId: string | null;
    clientMessageId: string | null;
    type: Generated<'text' | 'image' | 'system'>;
    content: string;
    attachment: unknown;
    metadata: unknown;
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
  report: {
    id: string;
    reporterId: string;
    entityType: 'photocard' | 'artist' | 'album' | 'label' | 'member';
    entityId: string;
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
  tradingSettings: {
    userId: string;
    status: Generated<'not_activated' | 'active' | 'paused' | 'restricted'>;
    reach: 'country' | 'region' | 'worldwide' | null;
    hubVisible: Generated<boolean>;
    manualMutualFollowRequestsEnabled: Generated<boolean>;
    adultAttestedAt: string | null;
    termsVersion: string | null;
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
  userPhotocard: {
    userId: string;
    photocardId: string;
    status: 'have' | 'want' | 'getting' | 'trading';
    quantity: number;
    revision: number;
    createdAt: string;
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
};
