// Serves an exported page: node scripts/serve.mjs <folder> <port>
import { existsSync, readFileSync, statSync } from 'node:fs';
import { createServer } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { unescape as unescapePath } from 'node:querystring';
import { gzipSync } from 'node:zlib';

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
/**
 * Holds gzipped bytes by file path until the process ends, so each file is compressed once, on its
 * first request that accepts gzip.
 */
const compressed = new Map();

createServer((request, response) => {
  // The query is cut off before decoding, so an encoded %3F stays part of the file name.
  const path = join(folder, normalize(unescapePath(request.url.split('?')[0])));
  // A folder or an unknown path gets index.html with status 200, so a route that exists only in
  // the page, such as /sale/5, still opens. The type below follows the file sent, not the address.
  const file = existsSync(path) && statSync(path).isFile() ? path : join(folder, 'index.html');
  const type = extname(file);
  const useGzip = COMPRESSED.includes(type) && /\bgzip\b/.test(request.headers['accept-encoding'] ?? '');
  response.writeHead(200, {
    'Content-Type': TYPES[type] ?? 'application/octet-stream',
    ...(useGzip ? { 'Content-Encoding': 'gzip' } : {}),
  });
  if (!useGzip) return void response.end(readFileSync(file));
  if (!compressed.has(file)) compressed.set(file, gzipSync(readFileSync(file)));
  response.end(compressed.get(file));
}).listen(Number(port), '127.0.0.1');
