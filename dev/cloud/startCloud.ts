import { spawn } from 'node:child_process';
import axios from 'axios';

/** A cloud of a test's own, on a free port. Whoever starts it stops it, also when the test fails. */
export async function startCloud() {
  const cloud = spawn(process.execPath, ['dev/cloud/main.mjs', '--port', '0']);
  const address = await new Promise<string>((resolve, reject) => {
    cloud.stdout.on('data', (text) => resolve(/http\S+/.exec(String(text))?.[0] ?? ''));
    cloud.on('exit', () => reject(new Error('The cloud did not start')));
  });
  return {
    address,
    /** See control.mjs for what a test can ask. */
    control: async (what: string, body?: object) =>
      (await axios.post(`${address}/control/${what}`, body ?? {})).data,
    /** Signs a user in and gives the token. */
    signIn: async (username: string, password = 'sifre123') =>
      (await axios.post(`${address}/credentials/v1/login`, { username, password })).data.data.token,
    stop: () => cloud.kill(),
  };
}
