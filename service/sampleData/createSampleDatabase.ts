import { hashPassword } from 'better-auth/crypto';
import { createSchema } from '../database/createSchema';
import { Database } from '../database/Database';
import { addBadges } from '../rest/badges/sampleData';
import { addBinders } from '../rest/binders/sampleData';
import { addCatalogue } from '../rest/catalogue/sampleData';
import { addChat } from '../rest/chat/sampleData';
import { addPopularCard } from '../rest/collection/sample/popularCard';
import { addCollections } from '../rest/collection/sampleData';
import { addFeed } from '../rest/feed/sampleData';
import { addFeedback } from '../rest/feedback/sampleData';
import { addGames } from '../rest/games/sampleData';
import { addGoals } from '../rest/goals/sampleData';
import { addPhotocards } from '../rest/photocards/sampleData';
import { addProfiles } from '../rest/profiles/sampleData';
import { addProposals } from '../rest/proposals/sampleData';
import { addReleases } from '../rest/releases/sampleData';
import { addTrading } from '../rest/trading/sampleData';
import { addAccounts, addSessions } from '../session/sampleData';
import { SAMPLE_PASSWORD } from './collectors';
import { Sample } from './Sample';

const subjects: ((sample: Sample) => void)[] = [
  // Each may read and refer to the rows of those above it.
  addCatalogue,
  addPhotocards,
  addProfiles,
  addCollections,
  addBinders,
  addGoals,
  addTrading,
  addPopularCard,
  addChat,
  addFeedback,
  addProposals,
  addGames,
  addBadges,
  addFeed,
  addReleases,
];

/** A database in memory with all tables, and the invented groups, cards and collectors that a new service starts with. */
export async function createSampleDatabase(): Promise<Database> {
  // One hash for all collectors: each takes about as long as all of the rows.
  const passwordHash = await hashPassword(SAMPLE_PASSWORD);
  const database = new Database(':memory:');
  createSchema(database.connection);
  const sample = new Sample(database);
  await database.write(() => {
    addAccounts(sample, passwordHash);
    addSessions(sample);
    for (const addSubject of subjects) addSubject(sample);
  });
  return database;
}
