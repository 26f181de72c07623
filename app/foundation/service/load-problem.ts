import { loadFailureText } from './api.ts';
import type { LoadError } from './use-service-data.ts';

/** What `apiFetch` would say of a load that failed; nothing when the session is over. */
export function loadProblem(error: LoadError | null): string | null {
  if (!error || error.status === 401) return null;
  const { status, text, cause } = error;
  return loadFailureText({ status, body: readJson(text), failure: cause });
}

function readJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
