import type { SampleUser } from './users.ts';

/** What the families of the sandbox are written with. */

/** A request as a family's handler sees it. */
export type Call = {
  user: SampleUser;
  /** The path's own parts: `/orders/:id` gives `params.id`. */
  params: Record<string, string>;
  query: URLSearchParams;
  /** The JSON that was sent. Trust nothing in it. */
  // biome-ignore lint/suspicious/noExplicitAny: what a client sends has no type; each handler checks what it uses.
  body: any;
  /** The form that was sent, when it was one. */
  form: FormData | null;
};

export type RouteOptions = {
  /** Answers without a token; `user` is then not to be read. */
  open?: boolean;
  /** Answers 403 to every other role. */
  roles?: readonly string[];
};

/** Answers `method` on `path`. What the handler returns is sent as JSON; a `Response` is sent as it is. */
export type On = (method: string, path: string, handler: (call: Call) => unknown, options?: RouteOptions) => void;

/** The records of one sandbox. Every family that names the same samples gets the same list or object. */
export type Store = { use<Records>(samples: () => Records): Records };

/** One family of the service: its paths, over its records. */
export type Family = (on: On, store: Store) => void;

/** Throw it in a handler to answer with this status and `{ message }`. */
export class Refusal extends Error {
  readonly status: number;
  readonly texts: string | string[];

  constructor(status: number, message: string | string[]) {
    super(String(message));
    this.status = status;
    this.texts = message;
  }
}
