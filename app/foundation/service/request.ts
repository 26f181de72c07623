import { endSession, getAuthHeaders } from '#app/foundation/session/session.ts';
import { API_BASE_URL } from '#app/foundation/settings.ts';

/** The service's answer to a request that failed. */
export type ApiErrorBody = { message?: string | string[] };

/** A paged list; pages count from 1. */
export type PagedResult<Item> = {
  data: Item[];
  total: number;
  page?: number;
  limit?: number;
  hasMore?: boolean;
};

/** What came of a request. Nothing here is ever thrown. */
export type Answer<Body> =
  | { ok: true; status: number; body: Body }
  | {
      ok: false;
      /** The answer's status, or null when the service wasn't reached. */
      status: number | null;
      body: unknown;
      /** The service's own words, or an empty text: `answer.message || 'Could not save the order.'` */
      message: string;
      /** For a refusal without words of its own: "Bad Gateway", else "HTTP 502"; empty when the service wasn't reached. */
      statusText: string;
      /** The answer as it came, when it was no JSON. */
      text?: string;
      /** What was thrown, when the service wasn't reached or its answer couldn't be read. */
      failure?: unknown;
    };

export type RequestOptions = {
  /** "GET" unless there is something to send, then "POST". */
  method?: string;
  /** Sent as JSON; null is sent too, only undefined sends nothing. */
  json?: unknown;
  /** Sent as multipart form data. */
  form?: FormData;
  headers?: Record<string, string>;
  /** Sends no token: the few answers that need no session. */
  anonymous?: boolean;
  signal?: AbortSignal;
  /** Lets a small write (64 KB at most) finish although the page is left meanwhile. */
  keepalive?: boolean;
  /**
   * What to read from a good answer. A write is done whatever comes back, and what can't be read of it is null; 'json'
   * or 'blob' says that it was sent for its answer, as for a price, and failed without one.
   */
  read?: 'json' | 'text' | 'blob';
  /**
   * A 401 ends the session, or is a refusal like any other (polls, and the screens that say so). 'open-login' opens
   * /login and keeps the session, so that "Back" leads to the page again.
   */
  on401?: 'end-session' | 'open-login' | 'refuse';
  /** What stands between the texts of a list-valued `message`. */
  joinMessages?: string;
  /** How often the request is tried while no answer arrives. Only for reads. */
  attempts?: number;
};

/** Sends one request to the service, as the signed-in user. Every other way to the service goes through here. */
export async function request<Body = unknown>(path: string, options: RequestOptions = {}): Promise<Answer<Body>> {
  const { json, form, read, on401 = 'end-session', joinMessages = ', ', attempts = 1 } = options;
  const method = options.method ?? (json === undefined && !form ? 'GET' : 'POST');
  const headers = { ...getAuthHeaders(), ...options.headers };
  if (options.anonymous) delete headers.Authorization;
  // The browser writes a form's own type, with its boundary. An anonymous read without headers needs no preflight.
  if (form || (options.anonymous && json === undefined)) delete headers['Content-Type'];

  let status: number | null = null;
  let statusText = '';
  try {
    const response = await fetchWithRetry(
      API_BASE_URL + path,
      {
        method,
        headers,
        body: form ?? (json === undefined ? undefined : JSON.stringify(json)),
        signal: options.signal,
        keepalive: options.keepalive,
      },
      attempts,
    );
    status = response.status;
    statusText = response.statusText || `HTTP ${status}`;
    if (!response.ok) {
      if (status === 401 && on401 === 'end-session') endSession();
      if (status === 401 && on401 === 'open-login') window.location.href = '/login';
      const { body, text } = await readErrorBody(response);
      return { ok: false, status, body, message: errorMessage(body, joinMessages), statusText, text };
    }
    const body = await response[read ?? 'json']().catch((failure: unknown) => {
      if (method === 'GET' || read === 'json' || read === 'blob') throw failure;
      return null;
    });
    return { ok: true, status, body };
  } catch (failure) {
    return { ok: false, status, body: null, message: '', statusText, failure };
  }
}

/** The `message` of an error answer, or an empty text. */
export function errorMessage(body: unknown, joinMessages = ', '): string {
  const message = (body as ApiErrorBody | null)?.message;
  if (Array.isArray(message)) return message.join(joinMessages);
  return typeof message === 'string' ? message : '';
}

/** Why something failed: the service was out of reach, or its own words, or else `otherwise`. */
export function failureText(
  { status, message }: { status: number | null; message: string },
  otherwise: string,
): string {
  if (status === null) return "Couldn't reach the server. Check your internet connection and try again.";
  return message || otherwise;
}

const RETRY_DELAY_MS = 800;

/** Tries again only while no answer arrives; any answer, a 503 too, is final. */
export async function fetchWithRetry(address: string, options: RequestInit, attempts = 2): Promise<Response> {
  for (let attempt = 1; ; attempt++) {
    try {
      return await fetch(address, options);
    } catch (failure) {
      if (attempt >= attempts || options.signal?.aborted) throw failure;
      await new Promise((resolve) => setTimeout(resolve, RETRY_DELAY_MS));
    }
  }
}

async function readErrorBody(response: Response): Promise<{ body: unknown; text?: string }> {
  const text = await response.text().catch(() => '');
  try {
    return { body: JSON.parse(text) };
  } catch {
    return { body: null, text };
  }
}
