/** The normal end of work that is no longer wanted. Callers report nothing. */
export class CollectionSyncCancelledError extends Error {
  override readonly name = 'CollectionSyncCancelledError';

  constructor(message = 'Collection sync was invalidated') {
    super(message);
  }
}

/** The work belongs to somebody who isn't the signed-in collector. */
export class CollectionSyncAuthenticationError extends Error {
  override readonly name = 'CollectionSyncAuthenticationError';

  constructor() {
    super('Collection sync requires an authenticated account');
  }
}
