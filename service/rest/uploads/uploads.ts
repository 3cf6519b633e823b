import type { UploadedImage, UploadProfile } from '@/domain/records/uploads';
import type { Database } from '../../database/Database';
import { query } from '../../database/query';
import { notFound, ServiceError } from '../../http/ServiceError';
import { preparePicture } from './preparePicture';
import type { UploadFiles } from './UploadFiles';

export type UploadStore = { database: Database; uploads: UploadFiles };

export const findUpload = (database: Database, key: string) =>
  database.get(query.selectFrom('upload').selectAll().where('key', '=', key));

export async function addUpload(
  { database, uploads }: UploadStore,
  userId: string,
  { file, profile }: { file: Blob; profile: UploadProfile },
): Promise<UploadedImage> {
  const { data, width, height } = await preparePicture(file, profile);
  const key = await uploads.add(data);
  const row = { key, userId, profile, width, height, createdAt: new Date().toISOString() };
  try {
    await database.write(() => database.run(query.insertInto('upload').values(row)));
  } catch (error) {
    await uploads.remove([key]);
    throw error;
  }
  return { key };
}

/** Refuses a key that is unknown, somebody else's or of another profile, whose least size may be lower. */
export function requireUpload(database: Database, userId: string, key: string, profile: UploadProfile) {
  const upload = findUpload(database, key);
  if (upload?.userId !== userId || upload.profile !== profile) {
    throw new ServiceError(422, 'This picture is not among your uploads', { code: 'UNKNOWN_UPLOAD' });
  }
  return upload;
}

/** Within `write`: from now on the upload can't be deleted. It may be claimed again, as for a back that cards share. */
export function claimUpload(database: Database, userId: string, key: string, profile: UploadProfile): void {
  requireUpload(database, userId, key, profile);
  database.run(query.updateTable('upload').set({ isUsed: true }).where('key', '=', key));
}

export async function deleteUpload({ database, uploads }: UploadStore, userId: string, key: string): Promise<void> {
  await database.write(() => {
    const upload = findUpload(database, key);
    if (!upload) throw notFound('Upload');
    if (upload.userId !== userId || upload.isUsed) throw new ServiceError(403, 'This upload cannot be deleted');
    database.run(query.deleteFrom('upload').where('key', '=', key));
  });
  await uploads.remove([key]);
}

/**
 * For an account that goes, within `write`: its avatars and what it never used. The pictures of its contributions stay.
 * Tells the keys of the files, which go after it.
 */
export function deletePersonalUploads(database: Database, userId: string): string[] {
  const personal = query
    .deleteFrom('upload')
    .where('userId', '=', userId)
    .where((eb) => eb('profile', '=', 'user').or('isUsed', '=', false))
    .returning('key');
  return database.all(personal).map(({ key }) => key);
}

/** After the data has begun anew, no file is left of what was uploaded before. */
export function removeStrayFiles({ database, uploads }: UploadStore): Promise<void> {
  return uploads.keepOnly(database.all(query.selectFrom('upload').select('key')).map(({ key }) => key));
}
