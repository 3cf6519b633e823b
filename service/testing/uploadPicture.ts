import assert from 'node:assert/strict';
import sharp from 'sharp';
import type { UploadProfile } from '@/domain/records/uploads';
import type { TestClient } from './TestClient';

export const plainPicture = (width: number, height: number) =>
  sharp({ create: { width, height, channels: 3, background: '#c96' } });

/** Sends any bytes as the app sends a photo. */
export function sendUpload(client: TestClient, profile: string, bytes: Uint8Array) {
  const parts = new FormData();
  parts.append('file', new File([new Uint8Array(bytes)], '../photo.jpg', { type: 'image/jpeg' }));
  parts.append('profile', profile);
  return client.request('/api/upload', { parts });
}

/** Tells the key of a new upload: this picture, or a plain one of 600 by 900. */
export async function uploadPicture(client: TestClient, profile: UploadProfile, picture?: Uint8Array): Promise<string> {
  const answer = await sendUpload(client, profile, picture ?? (await plainPicture(600, 900).jpeg().toBuffer()));
  assert.equal(answer.status, 201, answer.text);
  return answer.body.key;
}
