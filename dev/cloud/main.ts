// A stand-in for the cloud, for development and tests: npm run cloud -- [--port 4010]
import type { AddressInfo } from 'node:net';
import { parseArgs } from 'node:util';
import { STAND_IN_DEVICE } from '../terminal/device';
import { createCloud } from './cloud';
import { saveIntegration } from './routes/integrations';
import { findPlace } from './tableCommands';

/**
 * The port stays text here, since `parseArgs` has no number type, and is converted when the server
 * starts to listen.
 */
const { values } = parseArgs({ options: { port: { type: 'string', default: '4010' } } });

// Saved before listening, so the first request already finds the device. The device list is stored
// as JSON text inside `value`.
saveIntegration(findPlace({ world: 'lokanta.test' }).restaurant, {
  integrationCompanyType: 'Pavo',
  value: JSON.stringify([STAND_IN_DEVICE]),
  isActive: true,
});

const server = createCloud().listen(Number(values.port), '127.0.0.1', () => {
  // Read from the socket, so `--port 0` prints the port the system picked.
  const { port } = server.address() as AddressInfo;
  console.log(
    `Stand-in cloud: http://127.0.0.1:${port}\n` +
      'Sign in as mudur@lokanta.test (PIN 1234) or garson@lokanta.test (PIN 5678), password "sifre123".',
  );
});
