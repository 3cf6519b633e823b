import type { Page, Response, WebSocket } from '@playwright/test';
import { expect } from './fixtures';

const UPGRADED = '3probe';
const ACCEPTED = '40/chat,{"sid"';
const JOINED = '"joinRoom"';

/** Runs what makes a room connect, and waits until it has joined its conversation: before that, nothing comes live. */
export async function connected(page: Page, action: () => Promise<unknown>): Promise<void> {
  // The first packets go by polling or by the WebSocket, whichever carries the connection at that moment.
  let packets = '';
  const noteFrame = ({ payload }: { payload: string | Buffer }) => (packets += payload.toString());
  const watchSocket = (socket: WebSocket) => socket.on('framesent', noteFrame).on('framereceived', noteFrame);
  const notePoll = async (response: Response) => {
    if (!response.url().includes('/socket.io/')) return;
    const payload = response.request().postData() ?? (await response.text().catch(() => ''));
    noteFrame({ payload });
  };
  page.on('websocket', watchSocket).on('response', notePoll);

  await action();
  const awaited = [UPGRADED, ACCEPTED, JOINED];
  await expect.poll(() => awaited.filter((packet) => !packets.includes(packet)), { timeout: 30_000 }).toEqual([]);
  page.off('websocket', watchSocket).off('response', notePoll);
}
