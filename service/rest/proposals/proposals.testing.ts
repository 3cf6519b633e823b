import type { UserProposal } from '@/domain/records/proposals';
import type { TestClient } from '../../testing/TestClient';

export const listOwn = async (client: TestClient, filter = ''): Promise<UserProposal[]> =>
  (await client.request(`/api/users/proposals?pageSize=100&${filter}`)).body.data;

/** The newest of the client's proposals about this record. */
export async function entryOf(client: TestClient, entityId: string): Promise<UserProposal> {
  const entry = (await listOwn(client)).find((proposal) => proposal.entityId === entityId);
  if (!entry) throw new Error(`No proposal is about ${entityId}`);
  return entry;
}

/** Accepts that proposal, or rejects it with a reason. Tells the answer's status. */
export async function review(client: TestClient, entityId: string, rejectionReason?: string): Promise<number> {
  const { id } = await entryOf(client, entityId);
  const json = { status: rejectionReason ? 'rejected' : 'accepted', rejectionReason };
  return (await client.request(`/dev/proposals/${id}/review`, { json })).status;
}

export const patch = (client: TestClient, path: string, json: object) =>
  client.request(`/api${path}`, { method: 'PATCH', json });
