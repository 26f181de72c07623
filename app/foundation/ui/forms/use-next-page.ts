import { useEffect, useRef } from 'react';
import { type NavigateOptions, useNavigate, useNavigation } from 'react-router';
import { forgetUnsaved } from '#app/foundation/ui/unsaved/unsaved-work.ts';

/**
 * Leads on from a form that is done. Who has gone elsewhere meanwhile isn't called back. A list that the form was opened
 * from is shown as it was left with `{ state: BACK }` of `use-list-view.ts`, unless that could hide what is new in it.
 */
export function useNextPage(): (address: string, options?: NavigateOptions) => Promise<void> {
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
    await navigate(address, options);
  };
}
