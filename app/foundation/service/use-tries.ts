import { useState } from 'react';
import type { Tries } from './send-once.ts';

/** What was sent and may have arrived, for each record that it is about by itself. */
export type KeptTries = Map<string, Tries<unknown, unknown>>;

/** Keeps for a page what its dialogs have sent, as long as it keeps what was typed there. */
export function useTries(): KeptTries {
  const [tries] = useState<KeptTries>(() => new Map());
  return tries;
}

export function triesOf<Sent, Before>(all: KeptTries, id: string): Tries<Sent, Before> {
  const tries = all.get(id) ?? {};
  all.set(id, tries);
  return tries as Tries<Sent, Before>;
}
