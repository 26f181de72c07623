import { useLayoutEffect } from 'react';
import { addProblem } from '#app/foundation/ui/messages/problems.ts';
import { describeServerError } from './server-error-report.ts';
import { installServerErrorWatch, type ServerError } from './server-error-watch.ts';

/**
 * Reports the service's failures on the problem bar and draws nothing itself. The shell's first child, so that the
 * watch stands before the page sends its first request.
 */
export function ServerErrorIndicator() {
  useLayoutEffect(() => {
    installServerErrorWatch();
    window.addEventListener('qv-server-error', report);
    return () => window.removeEventListener('qv-server-error', report);
  }, []);
  return null;
}

function report({ detail }: CustomEvent<ServerError>): void {
  const time = new Date().toLocaleTimeString('en-IN', { hour: '2-digit', minute: '2-digit' });
  addProblem(describeServerError(detail, time));
}
