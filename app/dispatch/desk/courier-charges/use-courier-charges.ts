import { useCallback, useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { sendValue } from '#app/foundation/ui/forms/send-value.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import {
  type ChargedShipment,
  type CourierCharges,
  chargeText,
  readCharges,
  readTakenAmount,
} from './courier-charges.ts';

/** The shipments of a month with their charges, and the amounts that are being typed into them. */
export function useCourierCharges(isOpen: boolean) {
  const [month, setMonth] = useListView('month', indiaToday().slice(0, 7));
  const charges = useServiceData(`/dispatch/courier-charges?month=${month}`, {
    enabled: isOpen,
    remember: 'until-write',
    accept: readCharges,
    on401: 'refuse',
  });
  const { reload, reloadIfOld, change } = charges;
  const { run, isBusy } = useBusy();
  /** By shipment, until they are stored. */
  const [typed, setTyped] = useState<Readonly<Record<string, string>>>({});
  // Also while one is being saved: of a page that was left the charges can't be read anew before.
  useLeaveGuard(Object.keys(typed).length > 0, "What was taken from a customer hasn't been saved yet.");

  const type = useCallback((shipmentId: string, text: string | undefined) => {
    setTyped(({ [shipmentId]: _, ...others }) => (text === undefined ? others : { ...others, [shipmentId]: text }));
  }, []);

  const save = useCallback(
    ({ shipmentId, orderNo, taken }: ChargedShipment, text: string) =>
      run(shipmentId, async () => {
        const amount = readTakenAmount(text, taken);
        // What is stored comes back: a blank box must not look as if it had taken the amount away.
        if (amount === 'nothing') return type(shipmentId, undefined);
        if (amount === 'invalid') {
          showMessage('Enter a valid, non-negative amount.');
          return;
        }
        const answer = await sendValue({
          load: { reload, reloadIfOld },
          find: ({ rows }) => rows.find((row) => row.shipmentId === shipmentId)?.taken,
          seen: [taken],
          own: amount,
          inWords: (sum) => (sum === null ? '' : chargeText(sum)),
          send: (options) =>
            request(`/dispatch/courier-charges/${encodeURIComponent(shipmentId)}/collected`, {
              json: { amount },
              on401: 'refuse',
              ...options,
            }),
        });
        // The colleague's stands there then.
        if (!answer) return type(shipmentId, undefined);
        if (!answer.ok) {
          showMessage(`Failed: ${failureText(answer, 'Failed to save')}`, { title: orderNo });
          if (answer.isLost) reload();
          return;
        }
        change((body) => withTaken(body, shipmentId, amount));
        type(shipmentId, undefined);
        // The service works out what is left of it.
        reload();
      }),
    [run, type, change, reload, reloadIfOld],
  );

  return { month, setMonth, charges, typed, type, save, isSaving: isBusy };
}

function withTaken(body: Partial<CourierCharges>, shipmentId: string, taken: number): Partial<CourierCharges> {
  return { ...body, rows: body.rows?.map((row) => (row?.shipmentId === shipmentId ? { ...row, taken } : row)) };
}
