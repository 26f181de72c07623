import type { PipeConfig } from '#app/order-pipe/records/pipe.ts';

/** Whether the service holds the pipe that was sent to it. It may add to it what only it knows. */
export function holdsPipe(stored: PipeConfig, sent: PipeConfig): boolean {
  return holds(stored, sent);
}

function holds(stored: unknown, sent: unknown): boolean {
  if (Array.isArray(sent)) {
    return (
      Array.isArray(stored) &&
      stored.length === sent.length &&
      sent.every((entry, index) => holds(stored[index], entry))
    );
  }
  if (!isRecord(sent)) return stored === sent;
  return (
    isRecord(stored) &&
    Object.entries(sent).every(
      // The service writes down when an action was new.
      ([key, value]) => key === 'createdAt' || value === undefined || holds(stored[key], value),
    )
  );
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return value !== null && typeof value === 'object';
}
