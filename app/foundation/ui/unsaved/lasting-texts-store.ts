import { resolveSessionUser } from '#app/foundation/session/session.ts';
import { type Area, parseStored, readStored, writeStored } from '#app/foundation/storage/safe-storage.ts';

/** By what each is about, such as the id of a receipt. */
export type Texts = Readonly<Record<string, string>>;

/** By name, with what signing out would lose. */
type Kept = Readonly<Record<string, { loss: string; texts: Texts }>>;

/** Where the device holds the `lastingTexts` of the user who is signed in now, though another tab signs in somebody else. */
export function lastingTextsStore(area: Area) {
  const key = `typed:${resolveSessionUser()?.id}`;
  return {
    read: () => (parseStored(readStored(key, area)) ?? {}) as Kept,
    /** Tells whether the device took them. */
    write: (kept: Kept) => writeStored(key, JSON.stringify(kept), area),
  };
}
