import { plainText } from './holds-sent.ts';
import { isRecord } from './read-fields.ts';
import { type Answer, type FailedAnswer, type RequestOptions, request, settleLostWrite } from './request.ts';

export type WholeRecord<Loaded, Whole, Answered> = Pick<RequestOptions, 'on401' | 'joinMessages'> & {
  /** Where it is read just before it is written. */
  path: string;
  /** Finds it in what was read there. Where it has gone, `before` lets the service say so. */
  accept: (loaded: Loaded) => Whole;
  /** As it was when the editing began. Not a newer one: what a colleague changed since would look like an own edit. */
  before: Whole;
  /** As it stands on the screen. */
  edited: Whole;
  write: (whole: Whole) => Promise<Answer<Answered>>;
  /** Fits the own edits to what stands there by now, as where somebody else has taken a key of theirs. */
  adapt?: (edited: Whole, before: Whole, latest: Whole) => Whole;
};

/**
 * Saves a record that the service only takes whole, and leaves what someone else has changed since it was loaded: it is
 * read once more, and only the own edits are laid over it. Without that read nothing is sent, nor without an edit. A form
 * remembers by `useEdit` what it began with; this is for what is saved without one.
 *
 *     const saved = await saveWhole<Config, Config, Config>({
 *       path: '/erp-config',
 *       accept: (loaded) => loaded,
 *       before: config,
 *       edited: { ...config, modules },
 *       write: (json) => request('/erp-config', { method: 'PUT', json }),
 *     });
 *     if (saved.ok) show(saved.whole);
 *
 * Go on from `whole`, which is what is stored now, also where nothing was edited; `body` is what the service answered to
 * the write.
 */
export async function saveWhole<Loaded, Whole, Answered = unknown>(
  record: WholeRecord<Loaded, Whole, Answered>,
): Promise<FailedAnswer | { ok: true; whole: Whole; body: Answered | null }> {
  const { before, write, adapt } = record;
  const read = await readLatest(record);
  if (!read.ok) return read;
  if (isSame(record.edited, before)) return { ok: true, whole: read.body, body: null };
  const edited = adapt ? adapt(record.edited, before, read.body) : record.edited;
  const whole = layEdits(edited, before, read.body);
  const written = await write(whole);
  if (written.ok) return { ok: true, whole, body: written.body };
  // The record itself tells whether a write without an answer was done.
  const stored = written.isLost ? await readLatest(record) : written;
  const isDone = stored.ok && isAlike(layEdits(edited, before, stored.body), stored.body);
  if (!isDone) return written;
  settleLostWrite();
  return { ok: true, whole: stored.body, body: null };
}

async function readLatest<Loaded, Whole, Answered>(record: WholeRecord<Loaded, Whole, Answered>) {
  const { path, accept, on401, joinMessages } = record;
  const read = await request<Loaded>(path, { on401, joinMessages });
  if (!read.ok) return read;
  try {
    return { ...read, body: accept(read.body) };
  } catch (failure) {
    return { ...read, ok: false as const, message: '', statusText: '', failure, isLost: false };
  }
}

/**
 * What `edited` changed of `before`, laid over `latest`. Goes into records, and into lists by the `id` or `key` of their
 * entries, or else by what they hold.
 */
export function layEdits<Whole>(edited: Whole, before: Whole, latest: Whole): Whole {
  if (isSame(edited, before)) return latest;
  if (Array.isArray(edited) && Array.isArray(before) && Array.isArray(latest)) {
    return layListEdits(edited, before, latest) as Whole;
  }
  if (!isRecord(edited) || !isRecord(before) || !isRecord(latest)) return edited;
  const whole: Record<string, unknown> = { ...latest };
  for (const name of Object.keys({ ...before, ...edited })) {
    const isKept = name in edited && (name in latest || !isSame(edited[name], before[name]));
    if (isKept) whole[name] = layEdits(edited[name], before[name], latest[name]);
    else delete whole[name];
  }
  return whole as Whole;
}

/** In the order of `edited`; what others have added stands at the end. */
function layListEdits(edited: unknown[], before: unknown[], latest: unknown[]): unknown[] {
  const [own, old, current] = [byIdentity(edited), byIdentity(before), byIdentity(latest)];
  const added = latest.filter((entry) => !old.has(identityOf(entry)) && !own.has(identityOf(entry)));
  const kept = edited.flatMap((entry) => {
    const id = identityOf(entry);
    if (!old.has(id)) {
      // It has come by an earlier save whose answer got lost, and the service has named it.
      const stored = added.findIndex((other) => isSame(withoutId(other), withoutId(entry)));
      return stored < 0 ? [entry] : added.splice(stored, 1);
    }
    if (current.has(id)) return [layEdits(entry, old.get(id), current.get(id))];
    return isSame(entry, old.get(id)) ? [] : [entry];
  });
  return [...kept, ...added];
}

function byIdentity(list: readonly unknown[]): Map<unknown, unknown> {
  return new Map(list.map((entry) => [identityOf(entry), entry]));
}

function identityOf(entry: unknown): unknown {
  return (isRecord(entry) && (entry.id || entry.key)) || JSON.stringify(entry);
}

function withoutId(entry: unknown): unknown {
  return isRecord(entry) ? { ...entry, id: undefined } : entry;
}

/** The same, also where a number was typed as "1,000" and is stored as 1000. */
export function isAlike(one: unknown, other: unknown): boolean {
  const inPlain = (_: string, value: unknown) =>
    typeof value === 'string' || typeof value === 'number' ? plainText(value) : value;
  return JSON.stringify(one, inPlain) === JSON.stringify(other, inPlain);
}

export function isSame(one: unknown, other: unknown): boolean {
  return JSON.stringify(one) === JSON.stringify(other);
}
