import { useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';
import { useEdit } from '#app/foundation/ui/use-edit.ts';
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
  const edit = useEdit<LoyaltyRules, LoyaltyRules | null, LoyaltyRules>(load.data ?? null, {
    path: PATH,
    on401: 'refuse',
    find: readRules,
    write: (json) => request(PATH, { method: 'PATCH', json, on401: 'refuse' }),
    unsaved: "The loyalty settings you changed haven't been saved yet.",
  });
  const [failure, setFailure] = useState<string | null>(null);
  const saved = useDoneMark(SAVED_MARK_MS);
  return {
    load,
    rules: edit.form,
    edit: (part: LoyaltyRules) => edit.change(part),
    failure,
    isSaved: saved.isShown,
    save: async () => {
      setFailure(null);
      saved.hide();
      const answer = await edit.save();
      if (!answer.ok) {
        const failed = 'Could not save loyalty settings';
        setFailure(answer.isLost ? failureText(answer, failed) : failed);
        return;
      }
      // The service may have put them in order.
      load.change(() => ({ ...answer.whole, ...(answer.body && typeof answer.body === 'object' ? answer.body : {}) }));
      edit.drop();
      saved.show();
    },
  };
}

export type Rules = ReturnType<typeof useRules>;
