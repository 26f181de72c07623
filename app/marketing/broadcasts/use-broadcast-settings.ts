import { useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { useOutcome } from '#app/marketing/outcome.tsx';
import { isRecord, readSettings } from './read-records.ts';
import type { BroadcastSettings } from './records.ts';
import type { Marketing } from './use-marketing.ts';

const PATH = '/marketing/settings';

/** What the service starts with. It stands in the form while the stored settings couldn't be read. */
const DEFAULTS: BroadcastSettings = {
  dailyLimit: 10_000,
  dailyRunHour: 10,
  sendStartHour: 10,
  sendEndHour: 18,
  batchSize: 200,
  batchIntervalSec: 120,
};

export function useBroadcastSettings({ settings: load }: Marketing) {
  const active = load.data;
  /** What differs from the stored settings. No reload takes it away. */
  const [edits, setEdits] = useState<Partial<BroadcastSettings>>({});
  const outcome = useOutcome();
  return {
    load,
    /** As they are stored; undefined until they were read, and nothing can be saved before that. */
    active,
    edited: { ...(active ?? DEFAULTS), ...edits },
    edit: (part: Partial<BroadcastSettings>) => setEdits((latest) => ({ ...latest, ...part })),
    notice: outcome.notice,
    save: async () => {
      if (!active) return;
      outcome.clear();
      const saved = await saveWhole<BroadcastSettings | null, BroadcastSettings, BroadcastSettings>({
        path: PATH,
        accept: readSettings,
        before: active,
        edited: { ...active, ...edits },
        write: (json) => request(PATH, { method: 'PATCH', json, on401: 'refuse' }),
        on401: 'refuse',
      });
      if (!saved.ok) return outcome.fail(failureText(saved, 'Save failed'));
      // The service may store something else than it was sent, and doesn't always say what.
      const stored = isRecord(saved.body) ? saved.body : null;
      load.change(() => stored ?? saved.whole);
      if (!stored) load.reload();
      setEdits({});
      outcome.succeed('Settings saved. Changes take effect on the next run.');
    },
  };
}
