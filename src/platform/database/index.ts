import type { DatabaseFile } from './types';

/** On the phone the app is the file's only user. */
export async function openDatabaseFile(name: string): Promise<DatabaseFile> {
  const { openDatabaseAsync } = await import('expo-sqlite');
  const database = await openDatabaseAsync(name);
  return {
    execAsync: (sql) => database.execAsync(sql),
    runAsync: async (sql, params = {}) => {
      await database.runAsync(sql, params);
    },
    getAllAsync: (sql, params = {}) => database.getAllAsync(sql, params),
    getFirstAsync: (sql, params = {}) => database.getFirstAsync(sql, params),
    exclusively: (task) => task(),
  };
}
