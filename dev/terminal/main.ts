// A stand-in for a payment terminal: npm run terminal -- [--port 4567]
import { parseArgs } from 'node:util';
import { createTerminalServer } from './server';
import { createTerminal } from './terminal';

const { port } = parseArgs({ options: { port: { type: 'string', default: '4567' } } }).values;

createTerminalServer(createTerminal())
  .on('error', (error) => console.error(`Stand-in terminal: cannot use port ${port} (${error.message})`))
  .listen(Number(port), '127.0.0.1', () => console.log(`Stand-in terminal: http://127.0.0.1:${port}`));
