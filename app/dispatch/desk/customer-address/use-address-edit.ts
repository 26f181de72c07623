import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import { withoutDash } from '#app/dispatch/desk/card/order-texts.ts';
import { QUEUE_PATH, type Queue, readOrders } from '#app/dispatch/desk/queue/use-queue.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useEdit } from '#app/foundation/ui/forms/use-edit.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { watchWaiting } from '#app/foundation/ui/page/gone-on.ts';

/** A customer's saved address, as it is sent. */
export type CustomerAddress = { shippingAddress: string; city: string; state: string; pincode: string };

/** The address as it is being corrected on the card of an order. */
export type AddressEdit = { orderId: string; address: CustomerAddress; isSaving: boolean };

export type AddressActions = ReturnType<typeof useAddressEdit>['actions'];

/** The one address that is being corrected on the desk. A search that hides its card loses nothing of it. */
export function useAddressEdit({ orders, reload }: Pick<Queue, 'orders' | 'reload'>) {
  const [opened, setOpened] = useState<DispatchQueueOrder | null>(null);
  const listed = orders?.find(({ id }) => id === opened?.id);
  const order = listed ?? opened;
  const unsaved = `The address of ${order?.customerName} hasn't been saved yet.`;
  const edit = useEdit<Partial<DispatchQueueOrder>[], CustomerAddress>(addressOf(order), {
    path: QUEUE_PATH,
    find: (loaded) => {
      const latest = readOrders(loaded);
      // Any order of the customer tells his saved address. Without one, each order has its own.
      const own =
        latest.find(({ id }) => id === order?.id) ?? latest.find(({ customerId }) => customerId === order?.customerId);
      return own && addressOf(own);
    },
    write: (json) =>
      request(`/customer-directory/${encodeURIComponent(order?.customerId ?? '')}/address`, {
        method: 'PATCH',
        json,
        on401: 'refuse',
      }),
    on401: 'refuse',
    unsaved,
  });
  if (opened && orders && !listed) {
    // Its card has gone with the order: nobody could save it any more, or take it back.
    setOpened(null);
    edit.drop();
  }
  const { run, isBusy } = useBusy();

  // The actions stay the same, so that only the card that is open is drawn with each key.
  const latest = useRef({ edit, order, unsaved });
  useLayoutEffect(() => {
    latest.current = { edit, order, unsaved };
  });
  /** Whether the person still waits for the form; null once it has come. */
  const isAwaited = useRef<(() => boolean) | null>(null);
  const actions = useMemo(() => {
    const open = (next: DispatchQueueOrder | null) => {
      latest.current.edit.drop();
      isAwaited.current = next && watchWaiting();
      setOpened(next);
    };
    return {
      /**
       * The ref of its boxes: they open below the window. Whoever asked for them is led there, and nobody is called back
       * when they only come again with their card, as after a search.
       */
      leadTo: (boxes: HTMLElement | null) => {
        if (!boxes || !isAwaited.current?.()) return;
        isAwaited.current = null;
        // A phone's keyboard would cover the lower ones and "Save address".
        const hasKeyboard = window.matchMedia('(pointer: coarse)').matches;
        boxes.closest('form')?.scrollIntoView({ block: hasKeyboard ? 'start' : 'nearest' });
        boxes.querySelector('input')?.focus({ preventScroll: true });
      },
      /** Closes it on the card that has it open. */
      toggle: async (next: DispatchQueueOrder) => {
        const { edit, order, unsaved } = latest.current;
        const ask = () => askQuestion(unsaved, { title: 'Discard your changes?', yes: 'Discard', danger: true });
        if (!edit.isChanged || (await ask())) open(order?.id === next.id ? null : next);
      },
      close: () => open(null),
      change: (part: Partial<CustomerAddress>) => latest.current.edit.change(part),
      save: (orderId: string) =>
        run(orderId, async () => {
          const { edit, order } = latest.current;
          const { form, save } = edit;
          if (form.pincode && !/^\d{6}$/.test(form.pincode.trim())) {
            showMessage('Pincode must be 6 digits');
            return;
          }
          const saved = await save();
          if (!saved.ok) {
            showMessage(`Failed: ${failureText(saved, 'Failed to update address')}`, {
              title: `Address of ${order?.customerName}`,
            });
            if (saved.isLost) reload({ keepsChoice: true });
            return;
          }
          // Another card may have been opened meanwhile.
          if (latest.current.order?.id === orderId) open(null);
          reload();
        }),
    };
  }, [run, reload]);

  const open: AddressEdit | null = order && { orderId: order.id, address: edit.form, isSaving: isBusy(order.id) };
  return { open, actions };
}

function addressOf(order: DispatchQueueOrder | null): CustomerAddress {
  return {
    shippingAddress: withoutDash(order?.customerShippingAddress ?? '') || withoutDash(order?.shipTo ?? ''),
    city: withoutDash(order?.customerCity ?? ''),
    state: withoutDash(order?.customerState ?? ''),
    pincode: withoutDash(order?.customerPincode ?? ''),
  };
}
