import { formatDate } from '#app/foundation/text/dates.ts';
import type { PipeCard, PipeColumn } from '#app/order-pipe/records/board.ts';

const HOUR_MS = 3_600_000;

/** How long an order has been in its column; where its road ends, the day on which it came. */
export function timeText({ enteredPhaseAt }: PipeCard, { isEnd }: PipeColumn, now: number): string {
  if (isEnd) return formatDate(enteredPhaseAt, 'day month', 'device');
  const hours = Math.floor((now - Date.parse(enteredPhaseAt)) / HOUR_MS);
  if (Number.isNaN(hours)) return '';
  if (hours < 1) return 'here under 1h';
  return hours < 24 ? `here ${hours}h` : `here ${Math.floor(hours / 24)}d`;
}

/** How many orders of a column are late; a "+" says that those which weren't sent may be too. */
export function lateText({ cards, count }: PipeColumn): string | null {
  const late = cards.filter(({ isLate }) => isLate).length;
  if (late === 0) return null;
  return `${late}${count > cards.length && cards.at(-1)?.isLate ? '+' : ''} late`;
}

export function shownText({ cards, count, isEnd }: PipeColumn): string | null {
  if (count <= cards.length) return null;
  return `Showing ${cards.length} of ${count} (${isEnd ? 'most recent' : 'longest waiting'} first)`;
}

export function decisionText({ kind, fromLabel, by, note }: NonNullable<PipeCard['decision']>): string {
  const isSentBack = kind === 'SENT_BACK';
  const decided = `${isSentBack ? 'Sent back from' : 'Approved in'} ${fromLabel}${by ? ` by ${by}` : ''}`;
  return note || isSentBack ? `${decided}: ${note ?? ''}` : decided;
}
