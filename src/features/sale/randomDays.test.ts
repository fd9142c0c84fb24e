/** @jest-environment node */
import { spawnSync } from 'node:child_process';

test('the tills bill and cook every order once, and book every payment once', () => {
  // The stories, and one fixed day of each kind. For others see dev/README.md.
  const command = ['--import', 'tsx', 'dev/testing/days/main.ts', 'all', '4', '1'];
  const options = { encoding: 'utf8', maxBuffer: Number.POSITIVE_INFINITY } as const;
  const { status, stdout, stderr } = spawnSync(process.execPath, command, options);
  if (status !== 0) throw new Error(stdout + stderr);
}, 240_000);
