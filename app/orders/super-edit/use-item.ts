import { useEffect } from 'react';
import { useNavigate } from 'react-router';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { BACK } from '#app/foundation/ui/page/visits.ts';
import { type ItemDetail, type LoadedItem, readItemDetail } from './records.ts';

/** The item to correct. If the service refuses it, a message says why and the order list comes back. */
export function useItem(itemId: string) {
  const path = itemId ? `/orders/items/${encodeURIComponent(itemId)}/superadmin-edit` : null;
  const item = useServiceData<ItemDetail, LoadedItem>(path, { accept: readItemDetail });
  const { error } = item;
  const isRefused = error !== null && error.status !== null && error.status !== 401;
  const refusal = isRefused ? error.message || 'Could not load item' : '';

  const navigate = useNavigate();
  useEffect(() => {
    if (!refusal) return;
    const leave = async () => {
      await navigate('/orders', { replace: true, state: BACK });
      showMessage(refusal);
    };
    leave();
  }, [refusal, navigate]);

  return { ...item, isOutOfReach: error?.status === null };
}
