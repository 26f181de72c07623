import { MOBILE_APP_NAME } from '#app/foundation/settings.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { latestRelease, type UpdateOutcome } from './app-update.ts';

export type UpdateMessage = { tone: 'info' | 'ok' | 'error'; text: string };

/** " (released 5 Jan 2027)", or nothing in a build that names no release. */
export const RELEASED = latestRelease.releaseDate
  ? ` (released ${formatDate(latestRelease.releaseDate, 'short day month year')})`
  : '';

export const LATEST_MESSAGE: UpdateMessage = {
  tone: 'ok',
  text: `You have the latest ${MOBILE_APP_NAME} app${RELEASED}.`,
};

export const DOWNLOADING_MESSAGE: UpdateMessage = { tone: 'info', text: 'Downloading the update…' };

const OUTCOME_MESSAGES: Record<Extract<UpdateOutcome, string>, UpdateMessage> = {
  installing: {
    tone: 'info',
    text: 'Tap Update on the next screen. If Google Play Protect warns, tap More details → Install anyway (or Install without scanning).',
  },
  'opened-browser': {
    tone: 'info',
    text: 'The download opened in your browser. When it finishes, open it and tap Install.',
  },
  'needs-permission': {
    tone: 'info',
    text: `One time only: switch on "Allow from this source" for ${MOBILE_APP_NAME}, come back, and tap Update again.`,
  },
  'not-ready': {
    tone: 'error',
    text: "The update isn't on the download link yet. Try again in a few minutes.",
  },
  'up-to-date': { tone: 'ok', text: 'You already have the latest app.' },
};

export function outcomeMessage(outcome: UpdateOutcome): UpdateMessage {
  if (typeof outcome === 'string') return OUTCOME_MESSAGES[outcome];
  return { tone: 'error', text: `Couldn't update: ${outcome.failed}. Check your internet and try again.` };
}
