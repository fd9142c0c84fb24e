// Serves the till in the browser and says where it is. With --gallery: every token, icon, frame and state.
import { spawn } from 'node:child_process';

const PORT = process.env.PORT ?? '8081';
const gallery = process.argv.includes('--gallery');
const address = `http://localhost:${PORT}`;

// Not through npx, which would leave the server running when this script is ended.
const server = spawn(process.execPath, ['node_modules/expo/bin/cli', 'start', '--web', '--port', PORT], {
  stdio: 'inherit',
  env: {
    ...process.env,
    BROWSER: 'none',
    EXPO_NO_TELEMETRY: '1',
    EXPO_PUBLIC_PAGE: gallery ? 'gallery' : '',
  },
});
server.on('exit', (code) => process.exit(code ?? 0));
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.kill(signal));

const demo = process.env.EXPO_PUBLIC_DEMO_CREDENTIAL ?? 'revuzuve';
const waiting = setInterval(async () => {
  const isUp = await fetch(address).then(
    (answer) => answer.ok,
    () => false,
  );
  if (!isUp) return;
  clearInterval(waiting);
  console.log(
    gallery
      ? `\n  The gallery is at ${address}\n`
      : `\n  The till is at ${address}\n  Demo sign-in: "${demo}" as user name and as password\n`,
  );
}, 500);
