// A stand-in for the cloud, for trying the till and for its tests: node dev/cloud/main.mjs [--port 4010]
import { createCloud } from './cloud.mjs';

const at = process.argv.indexOf('--port');
const port = at > 0 ? Number(process.argv[at + 1]) : 4010;

createCloud().listen(port, '127.0.0.1', function ready() {
  const address = `http://127.0.0.1:${this.address().port}`;
  console.log(`The cloud is at ${address}`);
  console.log(`Point the till at it: EXPO_PUBLIC_CLOUD=${address} npm start`);
  console.log(
    'Sign in as mudur@lokanta.test or garson@lokanta.test, password "sifre123", PIN 1234 and 5678.',
  );
});
