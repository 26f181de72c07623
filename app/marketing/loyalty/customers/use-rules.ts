import { failureText } from '#app/foundation/service/request.ts';
import { useWorkingCopy } from '#app/foundation/ui/forms/use-working-copy.ts';
import type { LoyaltyRules } from './records.ts';

const readRules = (body: LoyaltyRules | null): LoyaltyRules => {
  if (!body || typeof body !== 'object') throw new TypeError('There are no rules.');
  return body;
};

/** The rules by which points are earned and spent, and what is being changed in them. */
export function useRules() {
  return useWorkingCopy<LoyaltyRules>('/loyalty/config', {
    name: 'Loyalty settings',
    method: 'PATCH',
    isReadAtOnce: true,
    // The service may have put them in order.
    isAnswered: true,
    accept: readRules,
    markMs: 2500,
    unsaved: "The loyalty settings you changed haven't been saved yet.",
    saveFailure: (answer) => {
      const failed = 'Could not save loyalty settings';
      return answer.isLost ? failureText(answer, failed) : failed;
    },
  });
}

export type Rules = ReturnType<typeof useRules>;
