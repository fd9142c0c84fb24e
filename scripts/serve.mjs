// Serves an exported page: node scripts/serve.mjs <folder> <port>
import { createReadStream, existsSync, statSync } from 'node:fs';
import { createServer } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { unescape as unescapePath } from 'node:querystring';
import { createGzip } from 'node:zlib';

const TYPES = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.css': 'text/css',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.wav': 'audio/wav',
};
const COMPRESSED = ['.html', '.js', '.json', '.css', '.svg', '.ttf'];

const [folder, port] = process.argv.slice(2);

createServer((request, response) => {
  const path = join(folder, normalize(unescapePath(request.url.split('?')[0])));
  const file = existsSync(path) && statSync(path).isFile() ? path : join(folder, 'index.html');
  const type = extname(file);
  const useGzip = COMPRESSED.includes(type) && /\bgzip\b/.test(request.headers['accept-encoding'] ?? '');
  response.writeHead(200, {
    'Content-Type': TYPES[type] ?? 'application/octet-stream',
    ...(useGzip ? { 'Content-Encoding': 'gzip' } : {}),
  });
  const content = createReadStream(file);
  (useGzip ? content.pipe(createGzip()) : content).pipe(response);
}).listen(Number(port), '127.0.0.1');
