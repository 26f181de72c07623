import { findObstacle, followStatus, getSessionTrouble } from '#app/foundation/session/page-session.ts';
import { getAuthHeaders } from '#app/foundation/session/session.ts';
import { API_BASE_URL } from '#app/foundation/settings.ts';
import { dismissProblem, UNREACHABLE } from '#app/foundation/ui/messages/problems.ts';
import { forgetSentText } from '#app/foundation/ui/page/typing.ts';
import { takeFirstAnswer } from './first-request.tsx';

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
      /**
       * True of a write that left and got no answer: it may be done all the same. `wasDone` looks for it. Otherwise read
       * anew what would show it, keep what was typed, and never send it again unasked:
       *
       *     if (answer.ok || answer.isLost) reload();
       *     if (!answer.ok) return showMessage(failureText(answer, 'Could not save the payment'));
       */
      isLost: boolean;
    };

export type FailedAnswer = Extract<Answer<unknown>, { ok: false }>;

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
   * Sent for its answer, as for a price: it changes nothing, so without an answer it failed, and none is ever lost. Any
   * other write is done whatever comes back, and what can't be read of it is null.
   */
  isForAnswer?: boolean;
  /** What to read from a good answer in place of JSON. */
  read?: 'text' | 'blob';
  /**
   * A 401 ends the session, or is a refusal like any other (polls, and the screens that say so). 'open-login' opens
   * /login and keeps the session, so that "Back" leads to the page again. Beside unsaved work it is always a refusal.
   */
  on401?: 'end-session' | 'open-login' | 'refuse';
  /** What stands between the texts of a list-valued `message`. */
  joinMessages?: string;
  /** How often the request is tried while no answer arrives. Only for reads. */
  attempts?: number;
  /** Another address of the service, asked when the first one fails in any way but a 401. Only for reads. */
  secondAddress?: string;
  /**
   * For a press that writes to many people. It takes the service long, and a gateway that gives up waiting (502, 504)
   * counts as no answer: the messages may still go out.
   */
  toMany?: boolean;
  /** Sent by itself again and again, and changes nothing that a screen shows. */
  isPing?: boolean;
  /**
   * Looks, once the answer to a write got lost, whether it was done all the same: reads anew what would show it. A write
   * that is found there counts as done, with a null `body`, and nothing on the screen warns of it any more.
   * For a deletion there is `hasGone`.
   */
  wasDone?: () => Promise<boolean | undefined>;
};

/** What `fetch` gets. It doesn't know `isLost`, by which the problem bar's watch tells the same as the screen. */
export type SentOptions = RequestInit & {
  /** Whether this status, or none, leaves open if a write was done. */
  isLost?: (status: number | null) => boolean;
};

let requestsUnderWay = 0;
let writesUnderWay = 0;

/** Whether anything is on its way that outlives its page: also what is read for a file, or before it is changed. */
export function isRequesting(): boolean {
  return requestsUnderWay > 0;
}

/** Whether something is being saved at this moment. */
export function isWriting(): boolean {
  return writesUnderWay > 0;
}

/** For what is read before it is written: it is being saved from then on. */
export async function asWrite<Result>(save: () => Promise<Result>): Promise<Result> {
  writesUnderWay++;
  try {
    return await save();
  } finally {
    writesUnderWay--;
  }
}

const writeFollowers = new Set<() => void>();

/** Calls whenever something is sent that may change what was read, and once it is answered. Gives what ends that. */
export function onWrite(follow: () => void): () => void {
  writeFollowers.add(follow);
  return () => writeFollowers.delete(follow);
}

/** Sends one request to the service, as the signed-in user. Every other way to the service goes through here. */
export async function request<Body = unknown>(path: string, options: RequestOptions = {}): Promise<Answer<Body>> {
  const answer = await send<Body>(path, options);
  if (answer.ok || !answer.isLost || !(await options.wasDone?.())) return answer;
  forgetSentText(options.json ?? options.form);
  settleLostWrite();
  return { ok: true, status: 200, body: null as Body };
}

async function send<Body>(path: string, options: RequestOptions): Promise<Answer<Body>> {
  const { json, form, read, on401 = 'end-session', joinMessages = ', ', attempts = 1, secondAddress } = options;
  const method = options.method ?? (json === undefined && !form ? 'GET' : 'POST');
  const isWrite = method !== 'GET' && !options.isPing;
  const isForAnswer = method === 'GET' || options.isForAnswer === true;
  // An offline device surely sends nothing. One whose network goes later may have sent it.
  const mayArrive = !isForAnswer && navigator.onLine;
  const isLost = (status: number | null) =>
    mayArrive &&
    !options.signal?.aborted &&
    (status === null || (options.toMany === true && GATEWAY_GAVE_UP.includes(status)));
  const headers = { ...getAuthHeaders(), ...options.headers };
  if (options.anonymous) delete headers.Authorization;
  // The browser writes a form's own type, with its boundary. An anonymous read without headers needs no preflight.
  if (form || (options.anonymous && json === undefined)) delete headers['Content-Type'];

  const obstacle = options.anonymous ? null : findObstacle();
  if (obstacle) return { ok: false, status: 401, body: null, message: obstacle, statusText: 'HTTP 401', isLost: false };

  // What can be given up goes with its page.
  const isLasting = !options.signal && !options.isPing;
  if (isLasting) requestsUnderWay++;
  if (isWrite) {
    writesUnderWay++;
    tellWrite();
  }
  const sentAt = performance.now();
  let status: number | null = null;
  let statusText = '';
  try {
    const sent: SentOptions = {
      method,
      headers,
      body: form ?? (json === undefined ? undefined : JSON.stringify(json)),
      signal: options.signal,
      keepalive: options.keepalive,
      isLost,
    };
    const response =
      (method === 'GET' && (await takeFirstAnswer(path, headers.Authorization))) ||
      (secondAddress && secondAddress !== API_BASE_URL && (await askFirst(API_BASE_URL + path, sent, attempts))) ||
      (await fetchWithRetry((secondAddress || API_BASE_URL) + path, sent, attempts));
    if (isLost(response.status)) throw new Error(`HTTP ${response.status}`);
    status = response.status;
    statusText = response.statusText || `HTTP ${status}`;
    const isUnclear = status === 401 && on401 === 'refuse' && !isWrite && path !== OPEN_TO_ALL;
    if (isUnclear && !options.anonymous) askIfSignedIn();
    const signedOut = options.anonymous || isUnclear ? null : followStatus(status, { on401, sentAt });
    if (!response.ok) {
      const { body, text } = await readErrorBody(response);
      const message = signedOut ?? errorMessage(body, joinMessages);
      return { ok: false, status, body, message, statusText, text, isLost: false };
    }
    if (await isWebPage(response)) {
      const message = isForAnswer ? NOT_THE_SERVICE : `Nothing was saved. ${NOT_THE_SERVICE}`;
      return { ok: false, status, body: { message }, message, statusText, isLost: false };
    }
    // What was sent for its answer is saved nowhere.
    if (isWrite && !isForAnswer) forgetSentText(json ?? form);
    const reading = read ? response[read]() : readJson(response);
    const body = await reading.catch((failure: unknown) => {
      if (isForAnswer) throw failure;
      return null;
    });
    return { ok: true, status, body: body as Body };
  } catch (failure) {
    return { ok: false, status, body: null, message: '', statusText, failure, isLost: isLost(status) };
  } finally {
    if (isLasting) requestsUnderWay--;
    if (isWrite) {
      writesUnderWay--;
      // What was read while it was on its way may lack it.
      tellWrite();
    }
  }
}

const NOT_THE_SERVICE = 'A web page answered in place of the server. Please try again later.';

/** A sign-in page, or one that says "We are updating", of something that stands before the service. */
async function isWebPage(response: Response): Promise<boolean> {
  const isHtml = response.headers.get('Content-Type')?.startsWith('text/html') === true;
  // A bare text, such as the id of a new order, may be called so too.
  return isHtml && /^\s*</.test(await response.clone().text());
}

/** Whoever is signed in may read it. */
const OPEN_TO_ALL = '/virtual-ceo/review-status';

let isAsking = false;

/** A load may also be refused for want of a right. Where this is refused too, the session is over, and the page says so. */
async function askIfSignedIn(): Promise<void> {
  if (isAsking || getSessionTrouble()) return;
  isAsking = true;
  await request(OPEN_TO_ALL, { on401: 'refuse' });
  isAsking = false;
}

function tellWrite(): void {
  for (const follow of writeFollowers) follow();
}

/**
 * What `response.json()` gives. The browser gathers a list of thousands by itself and hands it over in one piece: many
 * pieces would take a slow phone half as long again, and keep it from whatever is done meanwhile.
 */
async function readJson(response: Response): Promise<unknown> {
  const whole = await response.blob();
  return JSON.parse(await whole.text());
}

/** The `message` of an error answer, or an empty text. */
export function errorMessage(body: unknown, joinMessages = ', '): string {
  const message = (body as ApiErrorBody | null)?.message;
  if (Array.isArray(message)) return message.join(joinMessages);
  return typeof message === 'string' ? message : '';
}

/** What a person must know of a write whose answer got lost. Stands after whatever else is said of it. */
export const LOST_WRITE_WARNING = 'It may have been saved all the same. Check before you send it again.';

/**
 * The screen tells of a lost answer itself, or has found what was written: the problem bar needn't say that the service
 * is out of reach. It does so wherever nobody else tells.
 */
export function settleLostWrite(): void {
  // A text may be made while a page is drawn, which no other part may then be changed by.
  queueMicrotask(() => dismissProblem(UNREACHABLE));
}

/**
 * Why something failed: no answer came, the service was out of reach, or its own words, or else `otherwise`. A screen with
 * a sentence of its own for a service out of reach gives it as `outOfReach`.
 */
export function failureText(
  { status, message, isLost = false }: { status: number | null; message: string; isLost?: boolean },
  otherwise: string,
  outOfReach = "Couldn't reach the server. Check your internet connection and try again.",
): string {
  if (isLost) {
    settleLostWrite();
    return `The server gave no answer. ${LOST_WRITE_WARNING}`;
  }
  return message || (status === null ? outOfReach : otherwise);
}

const GATEWAY_GAVE_UP: readonly number[] = [502, 504];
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

/** The first address's answer, or null where the second one is to be asked. */
async function askFirst(address: string, options: RequestInit, attempts: number): Promise<Response | null> {
  try {
    const response = await fetchWithRetry(address, options, attempts);
    return response.ok || response.status === 401 ? response : null;
  } catch (failure) {
    if (options.signal?.aborted) throw failure;
    return null;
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
