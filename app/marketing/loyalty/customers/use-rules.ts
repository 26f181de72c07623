import { useState } from 'react';
import { request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';
import type { LoyaltyRules } from './records.ts';

const PATH = '/loyalty/config';
const SAVED_MARK_MS = 2500;

const readRules = (body: LoyaltyRules | null): LoyaltyRules => {
  if (!body || typeof body !== 'object') throw new TypeError('There are no rules.');
  return body;
};

/** The rules by which points are earned and spent, and what is being changed in them. */
export function useRules() {
  const load = useServiceData<LoyaltyRules>(PATH, { accept: readRules, on401: 'refuse' });
  const [edits, setEdits] = useState<LoyaltyRules>({});
  const [hasFailed, setHasFailed] = useState(false);
  const saved = useDoneMark(SAVED_MARK_MS);
  return {
    load,
    rules: load.data && { ...load.data, ...edits },
    edit: (part: LoyaltyRules) => setEdits((latest) => ({ ...latest, ...part })),
    hasFailed,
    isSaved: saved.isShown,
    save: async () => {
      if (!load.data) return;
      setHasFailed(false);
      saved.hide();
      const answer = await saveWhole<LoyaltyRules, LoyaltyRules, LoyaltyRules>({
        path: PATH,
        accept: readRules,
        before: load.data,
        edited: { ...load.data, ...edits },
        write: (json) => request(PATH, { method: 'PATCH', json, on401: 'refuse' }),
        on401: 'refuse',
      });
      if (!answer.ok) {
        setHasFailed(true);
        return;
      }
      // The service may have put them in order.
      load.change(() => ({ ...answer.whole, ...(answer.body && typeof answer.body === 'object' ? answer.body : {}) }));
      setEdits({});
      saved.show();
    },
  };
}

export type Rules = ReturnType<typeof useRules>;
