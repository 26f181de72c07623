import { isRecord } from '#app/foundation/service/read-fields.ts';
import type { PipeConfig } from '#app/order-pipe/records/pipe.ts';

/**
 * Whether the service holds the pipe that was sent to it in place of `before`. It may add to it what only it knows, but
 * nothing of what was taken out.
 */
export function holdsPipe(stored: PipeConfig, sent: PipeConfig, before: PipeConfig): boolean {
  return holds(stored, sent, before);
}

function holds(stored: unknown, sent: unknown, before: unknown): boolean {
  if (Array.isArray(sent)) {
    return (
      Array.isArray(stored) &&
      stored.length === sent.length &&
      sent.every((entry, index) => holds(stored[index], entry, findSame(before, entry)))
    );
  }
  if (!isRecord(sent)) return stored === sent;
  return (
    isRecord(stored) &&
    Object.entries(sent).every(
      // The service writes down when an action was new.
      ([key, value]) =>
        key === 'createdAt' || value === undefined || holds(stored[key], value, isRecord(before) && before[key]),
    ) &&
    Object.keys(stored).every((key) => sent[key] !== undefined || !isRecord(before) || before[key] === undefined)
  );
}

function findSame(before: unknown, entry: unknown): unknown {
  return Array.isArray(before) && isRecord(entry) && before.find((other) => isRecord(other) && other.id === entry.id);
}
