import { createSocket } from 'node:dgram';
import { createServer } from 'node:net';

async function findUnusedPort() {
  const server = createServer();
  await new Promise((resolve) => server.listen(0, '127.0.0.1', () => resolve(undefined)));
  const address = server.address();
  await new Promise((resolve) => server.close(resolve));
  if (!address || typeof address === 'string') throw new Error('No free port');
  return address.port;
}

/** Holds the UDP port of the same number until this process ends, as a mark. False if another caller holds it. */
function claim(port) {
  const mark = createSocket('udp4').unref();
  return new Promise((resolve) => {
    mark.once('error', (error) => {
      mark.close();
      resolve(!('code' in error && error.code === 'EADDRINUSE'));
    });
    mark.bind(port, '127.0.0.1', () => resolve(true));
  });
}

/**
 * A port of the loopback address that nobody listens on. A service takes seconds to start, and the system would offer
 * its port again meanwhile: no other caller gets it, in whichever process.
 */
export async function findFreePort() {
  const port = await findUnusedPort();
  return (await claim(port)) ? port : findFreePort();
}
