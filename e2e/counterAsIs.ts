import type { APIRequestContext } from '@playwright/test';
import type { TradeRequest } from '@/domain/records/trading';

/** Answers a trade request with the same cards, which makes a new version. */
export async function counterAsIs(client: APIRequestContext, path: string): Promise<void> {
  const { activeProposal }: TradeRequest = await (await client.get(`/api${path}`)).json();
  const { version, items } = activeProposal;
  await client.post(`/api${path}/counter`, {
    data: { expectedProposalVersion: version, items },
    failOnStatusCode: true,
  });
}
