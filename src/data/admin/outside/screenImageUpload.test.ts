/** @jest-environment node */
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { setCloudAddress, setSession } from '@dev/testing/startCloud';
import { adminService } from './adminService';

// With the client's default content type, the form would be converted to JSON and lose its file.
test('a screen image is sent as a multipart form', async () => {
  const server = createServer(async (request, response) => {
    const data = { type: request.headers['content-type'], body: await text(request) };
    response.writeHead(200, { 'Content-Type': 'application/json' }).end(JSON.stringify({ data }));
  });
  await once(server.listen(0, '127.0.0.1'), 'listening');
  setCloudAddress(`http://127.0.0.1:${(server.address() as AddressInfo).port}`);
  setSession('token', 'branch');
  const form = new FormData();
  form.append('File', new Blob(['pixels']), 'kampanya.png');

  expect(await adminService.addBranchScreenImage(form).finally(() => server.close())).toEqual({
    type: expect.stringMatching(/^multipart\/form-data; boundary=/),
    body: expect.stringMatching(/filename="kampanya.png".*pixels/s),
  });
});
