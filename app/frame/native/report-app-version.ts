import { getAppInfo } from '#app/foundation/native/call-manager.ts';
import { apiMutate } from '#app/foundation/service/api.ts';

let isDone = false;
let isReporting = false;

/** Tells the service which app is installed, once for each time the page is loaded. */
export async function reportAppVersion(): Promise<void> {
  if (isDone || isReporting) return;
  isReporting = true;
  try {
    const info = await getAppInfo();
    if (!info) return;
    const answer = await apiMutate('/app-usage/app-version', 'POST', info === 'legacy' ? { legacy: true } : info);
    isDone = answer !== null;
  } finally {
    isReporting = false;
  }
}
