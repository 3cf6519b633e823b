import { stableId } from '../../sampleData/stableId';

/** The account that answers tickets. Nobody can sign in with it. */
export const STAFF_USER_ID = stableId('staff');
