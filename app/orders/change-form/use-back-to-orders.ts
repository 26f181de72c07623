import { useEffect, useRef } from 'react';
import { useNavigate, useNavigation } from 'react-router';
import { forgetUnsaved } from '#app/foundation/ui/unsaved-work.ts';

/** Leads back to the order list when a form is done. Who has gone elsewhere meanwhile isn't called back. */
export function useBackToOrders(): () => Promise<void> {
  const navigate = useNavigate();
  const { state } = useNavigation();
  const isLeaving = useRef(false);
  useEffect(() => {
    isLeaving.current = state !== 'idle';
    return () => {
      isLeaving.current = true;
    };
  }, [state]);

  const address = useRef('');
  useEffect(() => {
    address.current = window.location.href;
  }, []);

  return async () => {
    // The address changes before this page is gone.
    if (isLeaving.current || window.location.href !== address.current) return;
    forgetUnsaved();
    await navigate('/orders');
  };
}
