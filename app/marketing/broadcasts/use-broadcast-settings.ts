import { isRecord } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useEdit } from '#app/foundation/ui/forms/use-edit.ts';
import { useOutcome } from '#app/marketing/outcome.tsx';
import { readSettings } from './read-records.ts';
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
  const edit = useEdit<BroadcastSettings | null, BroadcastSettings, BroadcastSettings>(active ?? DEFAULTS, {
    path: PATH,
    on401: 'refuse',
    find: readSettings,
    write: (json) => request(PATH, { method: 'PATCH', json, on401: 'refuse' }),
    unsaved: "The broadcast settings you changed haven't been saved yet.",
  });
  const outcome = useOutcome();
  return {
    load,
    /** As they are stored; undefined until they were read, and nothing can be saved before that. */
    active,
    edited: edit.form,
    edit: (part: Partial<BroadcastSettings>) => edit.change(part),
    notice: outcome.notice,
    save: async () => {
      if (!active) return;
      outcome.clear();
      const saved = await edit.save();
      if (!saved.ok) return outcome.fail(failureText(saved, 'Save failed'), 'Broadcast settings');
      // The service may store something else than it was sent, and doesn't always say what.
      const stored = isRecord(saved.body) ? saved.body : null;
      load.change(() => stored ?? saved.whole);
      if (!stored) load.reload();
      edit.drop();
      outcome.succeed('Settings saved. Changes take effect on the next run.');
    },
  };
}
