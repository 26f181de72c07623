import { useEffect, useRef } from 'react';
import { useNavigate, useNavigation } from 'react-router';
import { replacePage } from '#app/foundation/ui/page/history-steps.ts';
import type { BACK } from '#app/foundation/ui/page/visits.ts';
import { isAskedToLeave } from '#app/foundation/ui/page/wanted-path.ts';
import { forgetUnsaved } from '#app/foundation/ui/unsaved/unsaved-work.ts';

/**
 * Leads on from a form that is done, which Back then doesn't lead into. Who has gone elsewhere meanwhile isn't called back.
 * A list that the form was opened from is shown as it was left with `{ state: BACK }` of `use-list-view.ts`, unless that
 * could hide what is new in it.
 */
export function useNextPage(): (address: string, options?: { state: typeof BACK }) => Promise<void> {
  const navigate = useNavigate();
  const { state } = useNavigation();
  const isLeaving = useRef(false);
  useEffect(() => {
    isLeaving.current = state !== 'idle';
    return () => {
      isLeaving.current = true;
    };
  }, [state]);

  const start = useRef('');
  useEffect(() => {
    start.current = window.location.href;
  }, []);

  return async (address, options) => {
    // The address changes before this page is gone.
    if (isLeaving.current || window.location.href !== start.current) return;
    forgetUnsaved();
    // Who is being asked about what is saved by now goes on there.
    if (isAskedToLeave()) return;
    await replacePage(navigate, address, options?.state);
  };
}
