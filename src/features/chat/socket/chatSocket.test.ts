import { renderHook } from '@testing-library/react-native';
import { EventEmitter } from 'node:events';
import { addMobileBreadcrumb, captureMobileException } from '@/core/errors/capture';
import { subscribeChatRoom } from '../messages/subscribeChatRoom';
import { createMessage } from '../testing';
import { ChatSocketService, chatSocketService } from './ChatSocketService';
import { useChatSocket } from './useChatSocket';

class FakeSocket {
  private readonly events = new EventEmitter();
  connected = false;
  emit = jest.fn();
  emitWithAck = jest.fn();
  timeout = () => this;
  on = this.events.on.bind(this.events);
  off = this.events.off.bind(this.events);

  disconnect() {
    if (this.connected) this.receive('disconnect', 'io client disconnect');
  }
  receive(event: string, payload?: unknown) {
    if (event === 'connect' || event === 'disconnect') this.connected = event === 'connect';
    this.events.emit(event, payload);
  }
}

const mockSockets: FakeSocket[] = [];
const mockCreateSocket = () => mockSockets[mockSockets.push(new FakeSocket()) - 1];
const mockGenerateToken = jest.fn();
const mockNetwork = { isForeground: true, networkOnline: true };

jest.mock('socket.io-client', () => ({ io: () => mockCreateSocket() }));
jest.mock('@/core/errors/capture');
jest.mock('@/core/session/authClient', () => ({
  authClient: { oneTimeToken: { generate: () => mockGenerateToken() } },
}));
jest.mock('@/core/network/NetworkStatusProvider', () => ({ useNetworkStatus: () => mockNetwork }));
jest.mock('@/platform/random', () => ({ randomUuid: () => String(Math.random()) }));

const latest = () => mockSockets.at(-1)!;
const type = (userId: string) => latest().receive('userTyping', { conversationId: 'room', userId });
const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

async function connect(service = new ChatSocketService()) {
  await service.connect();
  latest().receive('connect');
  return service;
}

function subscribe(socket: ChatSocketService) {
  const room = { onMessage: jest.fn(), onTyping: jest.fn(), onConnect: jest.fn(), onError: jest.fn() };
  return { ...room, close: subscribeChatRoom({ socket, conversationId: 'room', currentUserId: 'me', ...room }) };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  mockSockets.length = 0;
  mockGenerateToken.mockResolvedValue({ data: { token: 'secret-token' } });
});
afterEach(() => jest.useRealTimers());

test('an attempt that a disconnect has overtaken makes no socket, and two at once make one', async () => {
  const service = new ChatSocketService();
  const overtaken = service.connect();
  service.disconnect();
  await Promise.all([overtaken, service.connect(), service.connect()]);
  expect(mockSockets).toHaveLength(1);
});

test('a dropped connection is tried five times, ever later, whichever way the tries fail', async () => {
  await connect();
  mockGenerateToken.mockClear().mockRejectedValueOnce(new Error('Failed to fetch'));
  latest().receive('disconnect', 'transport close');

  for (const attempt of [1, 2, 3, 4, 5]) {
    await pass(attempt * 1000 - 1);
    expect(mockGenerateToken).toHaveBeenCalledTimes(attempt - 1);
    await pass(1);
    expect(mockGenerateToken).toHaveBeenCalledTimes(attempt);
    if (attempt > 1) latest().receive('connect_error', new Error('timeout'));
  }
  await pass(60_000);
  expect(mockGenerateToken).toHaveBeenCalledTimes(5);
  expect(captureMobileException).toHaveBeenLastCalledWith(
    new Error('Chat reconnect attempts exhausted'),
    expect.anything(),
  );
});

test('closing the last room cancels a waiting retry', async () => {
  const service = await connect();
  latest().receive('disconnect', 'transport close');
  service.disconnect();
  await pass(60_000);
  expect(mockSockets).toHaveLength(1);
});

test('a message keeps its id until it is accepted, and no report holds its text', async () => {
  const service = await connect();
  const send = () => service.sendMessageWithAck('room', 'my address');
  latest()
    .emitWithAck.mockRejectedValueOnce(new Error('operation has timed out'))
    .mockResolvedValueOnce({ success: false, error: 'CHAT_RATE_LIMITED' })
    .mockResolvedValue({ success: true, message: createMessage('sent') });

  expect(await Promise.all([send(), send()])).toEqual([
    { success: false, error: 'operation has timed out' },
    { success: false, error: 'Message already sending' },
  ]);
  expect(await send()).toEqual({ success: false, error: 'CHAT_RATE_LIMITED' });
  await send();
  await send();

  const ids = latest().emitWithAck.mock.calls.map(([, { clientMessageId }]) => clientMessageId);
  expect(ids.map((id) => id === ids[0])).toEqual([true, true, true, false]);
  const reports = [jest.mocked(addMobileBreadcrumb).mock.calls, jest.mocked(captureMobileException).mock.calls];
  expect(JSON.stringify(reports)).not.toMatch(/my address|secret-token/);
});

test('a connection that comes late still joins the room', async () => {
  const service = new ChatSocketService();
  const room = subscribe(service);
  await pass(5000);
  expect(room.onError).toHaveBeenCalledTimes(1);

  await connect(service);
  expect(latest().emit.mock.calls).toEqual([['joinRoom', { conversationId: 'room' }]]);
  expect(room.onConnect).toHaveBeenCalledTimes(1);
});

test('a conversation is left only by the last room that holds it', async () => {
  const service = await connect();
  const [lower, upper] = [subscribe(service), subscribe(service)];
  upper.close();
  latest().receive('newMessage', createMessage('here'));
  latest().receive('newMessage', createMessage('elsewhere', { conversationId: 'other' }));
  expect(lower.onMessage.mock.calls).toEqual([[createMessage('here')]]);
  expect(upper.onMessage).not.toHaveBeenCalled();
  expect(latest().emit).not.toHaveBeenCalledWith('leaveRoom', expect.anything());

  lower.close();
  expect(latest().emit).toHaveBeenLastCalledWith('leaveRoom', { conversationId: 'room' });
});

test('the connection lasts from the first open room to the last', async () => {
  const [lower, upper] = [await renderHook(useChatSocket), await renderHook(useChatSocket)];
  await pass(0);
  latest().receive('connect');
  await upper.unmount();
  expect(chatSocketService.isConnected).toBe(true);
  await lower.unmount();
  expect(chatSocketService.isConnected).toBe(false);
});

test('others count as typing until three seconds after their last key', async () => {
  const { onTyping } = subscribe(await connect());
  ['me', 'jun', 'sora'].forEach(type);
  await pass(2000);
  type('jun');
  await pass(2999);
  expect(onTyping.mock.calls.flat()).toEqual([['jun'], ['jun', 'sora'], ['jun']]);
  await pass(1);
  expect(onTyping).toHaveBeenLastCalledWith([]);
});
