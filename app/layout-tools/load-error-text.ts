/*
 * Recasts a failed load in the shape that `loadFailureText` takes, its message as the body.
 */
import { loadFailureText } from '#app/foundation/service/api.ts';
import type { LoadError } from '#app/foundation/service/use-service-data.ts';

export function loadErrorText({ message, status, cause }: LoadError): string {
  return loadFailureText({ status, body: { message }, failure: cause });
}
