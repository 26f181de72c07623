/*
 * Answers HTTP requests at localhost with the files of one folder. Each address goes without its
 * query through fileFor, which picks a file or none, and that decides between a streamed answer
 * and a 404. What lies under /assets/ may be kept for a year, while the browser has to ask again
 * about the rest.
 */
import { createReadStream, existsSync, statSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import { extname, join, normalize } from 'node:path';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.webmanifest': 'application/manifest+json',
  '.png': 'image/png',
  '.ico': 'image/x-icon',
  '.svg': 'image/svg+xml',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
};

/** Serves a built folder as the README tells a real web server to. */
export function servePages(folder: string, port: number): Promise<Server> {
  const server = createServer((request, response) => {
    const path = request.url?.split('?')[0] ?? '/';
    const file = fileFor(folder, path);
    if (!file) {
      response.writeHead(404).end();
      return;
    }
    response.writeHead(200, {
      'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream',
      'Cache-Control': path.startsWith('/assets/') ? 'public, max-age=31536000, immutable' : 'no-cache',
      'X-Frame-Options': 'DENY',
      'X-Content-Type-Options': 'nosniff',
      'Referrer-Policy': 'no-referrer',
    });
    createReadStream(file).pipe(response);
  });
  return new Promise((resolve, reject) => {
    // A port already in use is reported by this event, not by an exception from listen.
    server.once('error', reject);
    server.listen(port, 'localhost', () => resolve(server));
  });
}

/** The file itself, else the page written for the address, else the fallback page, which finds the route by itself. */
function fileFor(folder: string, path: string): string | null {
  // The leading slash lets normalize resolve any .. before the folder is joined on, so /../x
  // becomes /x within the folder.
  const wanted = join(folder, normalize(`/${path}`));
  const candidates = [wanted, join(wanted, 'index.html')];
  // A folder exists too but cannot be streamed as a file, so / leads to index.html.
  const found = candidates.find((file) => existsSync(file) && statSync(file).isFile());
  if (found) return found;
  // Otherwise a request for a missing script would be answered with a page.
  return path.startsWith('/assets/') ? null : join(folder, '__spa-fallback.html');
}
