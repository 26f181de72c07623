/*
 * Runs an in-memory HTTP service out of families, which register routes and share records through
 * a store. A request is matched to a route, its user and role are checked, its body is read, and
 * the handler's result or failure becomes a response. Resetting replaces routes and store
 * together, after which the families register anew.
 */
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { families } from './families.ts';
import { type Call, type Family, type On, Refusal, type RouteOptions, type Store } from './service.ts';
import { readToken } from './tokens.ts';
import { type SampleUser, sampleUsers } from './users.ts';

type Route = RouteOptions & { method: string; parts: string[]; handler: (call: Call) => unknown };

const CORS_HEADERS = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE',
  'Access-Control-Allow-Headers': 'Authorization, Content-Type',
  'Access-Control-Max-Age': '600',
};

/** A small stand-in of the REST service, or of another one with families of its own. Its records are in memory. */
export class Sandbox {
  readonly #families: readonly Family[];
  #routes: Route[] = [];
  #store: Store = createStore();
  readonly #server: Server = createServer((incoming, outgoing) => this.#serve(incoming, outgoing));

  constructor(ownFamilies: readonly Family[] = families) {
    this.#families = ownFamilies;
    this.reset();
  }

  /** Puts the sample records back. */
  reset(): void {
    // Handlers hold on to the records they took at registration, so routes and store must be
    // renewed together. Records obtained through use before a reset are no longer the served ones.
    this.#routes = [];
    this.#store = createStore();
    const on: On = (method, path, handler, options) => {
      this.#routes.push({ method, parts: path.split('/'), handler, ...options });
    };
    // The order counts: the first registered route that matches gets the request.
    for (const family of this.#families) family(on, this.#store);
  }

  /** The records that the families hold, for a test that prepares them or reads a mail's token. */
  use<Records>(samples: () => Records): Records {
    return this.#store.use(samples);
  }

  /** Listens on this machine only; port 0 takes a free one. Gives the service's address. */
  async listen(port: number): Promise<string> {
    await new Promise<void>((resolve, reject) => {
      this.#server.once('error', reject);
      this.#server.listen(port, '127.0.0.1', resolve);
    });
    // Port 0 lets the system choose, so the real port is read back from the server.
    return `http://127.0.0.1:${(this.#server.address() as AddressInfo).port}`;
  }

  close(): void {
    this.#server.close();
    // Closing alone only stops new connections; this also ends those still open.
    this.#server.closeAllConnections();
  }

  async #serve(incoming: IncomingMessage, outgoing: ServerResponse): Promise<void> {
    const response = await this.#answer(incoming);
    // The CORS headers come last so that they win, and they are on refusals as well, which a page
    // could not read otherwise.
    outgoing.writeHead(response.status, { ...Object.fromEntries(response.headers), ...CORS_HEADERS });
    outgoing.end(Buffer.from(await response.arrayBuffer()));
  }

  async #answer(incoming: IncomingMessage): Promise<Response> {
    // A browser's preflight carries no token, so it is answered before routes and sign-in.
    if (incoming.method === 'OPTIONS') return new Response(null, { status: 204 });
    try {
      const url = new URL(incoming.url ?? '/', 'http://sandbox');
      // The checks run in this order: unknown path 404, no user 401, wrong role 403, and only then
      // is the body read, where bad JSON gives 400.
      const { route, params } = this.#find(incoming.method ?? 'GET', url.pathname);
      const user = readToken(incoming.headers.authorization, this.#store.use(sampleUsers));
      if (!user && !route.open) throw new Refusal(401, 'Please sign in again.');
      if (user && route.roles && !route.roles.includes(user.role)) {
        throw new Refusal(403, 'You do not have permission to do this.');
      }
      const { body, form } = await readBody(incoming);
      const result = await route.handler({ user: user as SampleUser, params, query: url.searchParams, body, form });
      // A handler that returns nothing is answered with null, since undefined has no JSON form.
      return result instanceof Response ? result : Response.json(result ?? null);
    } catch (failure) {
      if (failure instanceof Refusal) return Response.json({ message: failure.texts }, { status: failure.status });
      console.error(`sandbox: ${incoming.method} ${incoming.url} failed`, failure);
      return Response.json({ message: 'The sandbox failed; its log says why.' }, { status: 500 });
    }
  }

  #find(method: string, path: string): { route: Route; params: Record<string, string> } {
    const parts = path.split('/');
    for (const route of this.#routes) {
      // A match without parameters is an empty object, which still counts as true.
      const params = route.method === method && matchParts(route.parts, parts);
      if (params) return { route, params };
    }
    throw new Refusal(404, `Cannot ${method} ${path}`);
  }
}

function matchParts(pattern: string[], parts: string[]): Record<string, string> | null {
  if (pattern.length !== parts.length) return null;
  const params: Record<string, string> = {};
  for (const [index, expected] of pattern.entries()) {
    const part = parts[index] ?? '';
    // Decoded only after the path was split, so an encoded slash stays within its part.
    if (expected.startsWith(':')) params[expected.slice(1)] = decodeURIComponent(part);
    else if (expected !== part) return null;
  }
  return params;
}

async function readBody(incoming: IncomingMessage): Promise<{ body: unknown; form: FormData | null }> {
  const chunks: Buffer[] = [];
  for await (const chunk of incoming) chunks.push(chunk);
  const bytes = Buffer.concat(chunks);
  const type = incoming.headers['content-type'] ?? '';
  if (type.startsWith('multipart/form-data')) {
    // The full content type is passed on because it holds the boundary that separates the form's
    // fields.
    return { body: null, form: await new Response(bytes, { headers: { 'Content-Type': type } }).formData() };
  }
  if (bytes.length === 0) return { body: null, form: null };
  try {
    return { body: JSON.parse(bytes.toString('utf8')), form: null };
  } catch {
    throw new Refusal(400, 'The request is not valid JSON.');
  }
}

function createStore(): Store {
  const records = new Map<() => unknown, unknown>();
  return {
    use<Records>(samples: () => Records): Records {
      // The function itself is the key: the same one gives the same records, and it runs only on
      // first use. Two functions with equal code would get separate records.
      if (!records.has(samples)) records.set(samples, samples());
      return records.get(samples) as Records;
    },
  };
}
