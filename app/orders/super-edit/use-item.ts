/*
 * Loads the item to correct and tells two failures apart: a refusal leads back to the order list,
 * while a service out of reach is left to the page, which offers a retry.
 */
import { useEffect, useEffectEvent } from 'react';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useNextPage } from '#app/foundation/ui/forms/use-next-page.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { BACK } from '#app/foundation/ui/page/visits.ts';
import { type ItemDetail, type LoadedItem, readItemDetail } from './records.ts';

/** The item to correct. If the service refuses it, a message says why and the order list comes back. */
export function useItem(itemId: string) {
  const path = itemId ? `/orders/items/${encodeURIComponent(itemId)}/superadmin-edit` : null;
  const item = useServiceData<ItemDetail, LoadedItem>(path, { accept: readItemDetail });
  const { error } = item;
  // A null status means that no answer came. A 401 is left out too, so it doesn't lead away from
  // here.
  const isRefused = error !== null && error.status !== null && error.status !== 401;
  const refusal = isRefused ? error.message || 'Could not load item' : '';

  const leadOn = useNextPage();
  // As an effect event it reads the current `refusal` without being a dependency. The message
  // waits until the list has been opened.
  const leave = useEffectEvent(async () => {
    await leadOn('/orders', { state: BACK });
    showMessage(refusal);
  });
  useEffect(() => {
    if (refusal) leave();
  }, [refusal]);

  return { ...item, isOutOfReach: error?.status === null };
}
