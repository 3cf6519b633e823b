/*
 * Tests the chat connection, and the room subscriptions and hooks built on it, against fake
 * sockets and fake timers. The mocked client adds a socket to a list at each connection, so the
 * length of that list tells how many connections were tried. The tests play the server by calling
 * `receive` on the latest socket, and move the clock by hand to reach retries and timeouts.
 */
import { renderHook } from '@testing-library/react-native';
import { EventEmitter } from 'node:events';
import { addMobileBreadcrumb, captureMobileException } from '@/core/errors/capture';
import { subscribeChatRoom } from '../messages/subscribeChatRoom';
import { createMessage } from '../testing';
import { ChatSocketService, chatSocketService } from './ChatSocketService';
import { holdChatSocket, useChatSocket } from './useChatSocket';

class FakeSocket {
  private readonly events = new EventEmitter();
  connected = false;
  emit = jest.fn();
  emitWithAck = jest.fn();
  /**
   * Returns the same object, so `socket.timeout(…).emitWithAck` ends up at the mock above. No time
   * limit is imitated; a test rejects the mock instead.
   */
  timeout = () => this;
  on = this.events.on.bind(this.events);
  off = this.events.off.bind(this.events);

  /**
   * Like a real client, it names the client's own wish as the reason, which the service takes as a
   * sign not to reconnect.
   */
  disconnect() {
    if (this.connected) this.receive('disconnect', 'io client disconnect');
  }
  receive(event: string, payload?: unknown) {
    // Set before the handlers run, since they read `connected` through the service.
    if (event === 'connect' || event === 'disconnect') this.connected = event === 'connect';
    this.events.emit(event, payload);
  }
}

const mockSockets: FakeSocket[] = [];
/**
 * `push` returns the new length, so one less is the index of the socket just added.
 */
const mockCreateSocket = () => mockSockets[mockSockets.push(new FakeSocket()) - 1];
const mockGenerateToken = jest.fn();
const mockNetwork = { isForeground: true, networkOnline: true };

jest.mock('socket.io-client', () => ({ io: () => mockCreateSocket() }));
jest.mock('@/core/errors/capture');
// Jest lifts these mocks above the constants, which it permits for names that start with "mock".
// The inner arrow function puts off reading `mockGenerateToken` until a token is asked for, when
// it has its value.
jest.mock('@/core/session/authClient', () => ({
  authClient: { oneTimeToken: { generate: () => mockGenerateToken() } },
}));
jest.mock('@/core/network/NetworkStatusProvider', () => ({ useNetworkStatus: () => mockNetwork }));

const latest = () => mockSockets.at(-1)!;
const type = (userId: string) => latest().receive('userTyping', { conversationId: 'room', userId });
/**
 * The async variant also lets promises settle between timers, which the service needs to get from
 * its token to a socket.
 */
const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

/**
 * `connect` resolves when the socket has been made, not when it is up, so the fake has to report
 * the connection afterwards.
 */
async function connect(service = new ChatSocketService()) {
  await service.connect();
  latest().receive('connect');
  return service;
}

function subscribe(socket: ChatSocketService) {
  const room = { onMessage: jest.fn(), onTyping: jest.fn(), onGap: jest.fn() };
  return { ...room, close: subscribeChatRoom({ socket, conversationId: 'room', currentUserId: 'me', ...room }) };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  // Emptied in place, so that each test counts its sockets from zero.
  mockSockets.length = 0;
  mockGenerateToken.mockResolvedValue({ data: { token: 'secret-token' } });
});
afterEach(() => jest.useRealTimers());

// The disconnect raises the generation, so the first attempt drops its token when it comes. Of the
// two later calls, the second finds an attempt under way and returns.
test('an attempt that a disconnect has overtaken makes no socket, and two at once make one', async () => {
  const service = new ChatSocketService();
  const overtaken = service.connect();
  service.disconnect();
  await Promise.all([overtaken, service.connect(), service.connect()]);
  expect(mockSockets).toHaveLength(1);
});

test('a connection is tried for until it is there, ever later up to five seconds, whichever way the tries fail', async () => {
  mockGenerateToken.mockRejectedValueOnce(new Error('Failed to fetch'));
  const service = new ChatSocketService();
  await service.connect();

  // The failed token counts as the first try, so the waits begin at one second. Each round looks
  // one millisecond early, then on time, and then lets the new socket fail as well.
  for (const [attempt, seconds] of [1, 2, 3, 4, 5, 5, 5].entries()) {
    await pass(seconds * 1000 - 1);
    expect(mockSockets).toHaveLength(attempt);
    await pass(1);
    expect(mockSockets).toHaveLength(attempt + 1);
    latest().receive('connect_error', new Error('timeout'));
  }
  await pass(5000);
  latest().receive('connect');
  latest().receive('disconnect', 'transport close');
  await pass(1000);
  // Seven sockets from the loop, one that connects, and one more after its loss. That last one
  // comes after a single second, because a connection resets the count of tries.
  expect(mockSockets).toHaveLength(9);
});

test('a token that never comes does not end the tries', async () => {
  mockGenerateToken.mockReturnValueOnce(new Promise(() => {}));
  void new ChatSocketService().connect();
  // Ten seconds until the preparation is given up, and one more for the first retry.
  await pass(11_000);
  expect(mockSockets).toHaveLength(1);
});

test('closing the last room cancels a waiting retry', async () => {
  const service = await connect();
  latest().receive('disconnect', 'transport close');
  service.disconnect();
  await pass(60_000);
  expect(mockSockets).toHaveLength(1);
});

const message = { clientMessageId: 'id', conversationId: 'room', content: 'my address', type: 'text' } as const;
const accepted = { success: true, message: createMessage('sent') };

test('a message waits for a connection that is under way', async () => {
  const service = new ChatSocketService();
  const connection = service.connect();
  // Sent before any socket exists. The service notes its wait for "connect" among the listeners,
  // and the socket gets those when it is made.
  const result = service.sendMessageWithAck(message);
  await connection;
  latest().emitWithAck.mockResolvedValue(accepted);
  latest().receive('connect');
  expect(await result).toEqual(accepted);
});

test('a message whose answer is lost with its connection goes out once more over the next', async () => {
  const service = await connect();
  const cut = new Error('socket has been disconnected');
  latest().emitWithAck.mockRejectedValue(cut);

  const result = service.sendMessageWithAck(message);
  latest().receive('disconnect', 'transport close');
  // The first message is already waiting for the next connection, but a new one fails at once: a
  // retry is merely scheduled here, not under way.
  expect(await service.sendMessageWithAck(message)).toEqual({ success: false, error: 'Socket not connected' });
  await pass(1000);
  latest().emitWithAck.mockResolvedValue(accepted);
  latest().receive('connect');
  expect(await result).toEqual(accepted);
  // The second try carries the same `clientMessageId` as the first.
  expect(latest().emitWithAck.mock.calls).toEqual([['sendMessage', message]]);

  latest().emitWithAck.mockRejectedValue(cut);
  // Still connected this time, so the second try follows without a wait, fails too, and its error
  // becomes the result.
  expect(await service.sendMessageWithAck(message)).toEqual({ success: false, error: cut.message });
  const reports = [jest.mocked(addMobileBreadcrumb).mock.calls, jest.mocked(captureMobileException).mock.calls];
  expect(reports.flat().length).toBeGreaterThan(0);
  expect(JSON.stringify(reports)).not.toContain(message.content);
});

test('a room looks for what it missed at each connection, and again once it must have been joined', async () => {
  const service = await connect();
  const { onGap } = subscribe(service);
  latest().receive('disconnect', 'transport close');
  await pass(1000);
  latest().receive('connect');
  expect(onGap).toHaveBeenCalledTimes(1);
  // The first message shows that the service has handled the join.
  latest().receive('newMessage', createMessage('first'));
  // Adds no further call: the count is 2 from the first message on.
  latest().receive('newMessage', createMessage('second'));
  expect(onGap).toHaveBeenCalledTimes(2);

  latest().receive('connect');
  // No message arrives after this connection, so the second look has to come from the passing of
  // time.
  await pass(60_000);
  expect(onGap).toHaveBeenCalledTimes(4);
});

test('a conversation is left only by the last room that holds it', async () => {
  const service = await connect();
  // Both hold the same conversation, so closing one lowers the count from 2 to 1 and nothing is
  // sent to the server.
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

test('the connection lasts from the first open room to the last, and to the end of a message on its way', async () => {
  const [lower, upper] = [await renderHook(useChatSocket), await renderHook(useChatSocket)];
  // Moves no time, but lets the token and the client arrive, without which there is no socket yet.
  await pass(0);
  latest().receive('connect');
  await upper.unmount();
  // Stands for a message on its way: it keeps the connection after both screens are gone.
  const letGo = holdChatSocket();
  await lower.unmount();
  expect(chatSocketService.isConnected).toBe(true);
  letGo();
  expect(chatSocketService.isConnected).toBe(false);
});

test('others count as typing until three seconds after their last key', async () => {
  const { onTyping } = subscribe(await connect());
  ['me', 'jun', 'sora'].forEach(type);
  await pass(2000);
  type('jun');
  await pass(2999);
  // My own typing is left out. The second key of "jun" at 2000 ms changes no list and so makes no
  // call, but moves his end to 5000 ms. "sora" drops out at 3000 ms, and the clock now stands at
  // 4999 ms.
  expect(onTyping.mock.calls.flat()).toEqual([['jun'], ['jun', 'sora'], ['jun']]);
  await pass(1);
  expect(onTyping).toHaveBeenLastCalledWith([]);
});
