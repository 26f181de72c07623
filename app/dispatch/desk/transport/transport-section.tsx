/*
 * Draws the transport form of a card and its dispatch button. The typed values live in
 * card.transport, not here: each field goes through actions.change and comes back with the next
 * drawing. The button passes dispatch to actions.send, and bookTransport then reads the card anew
 * by the order id, so no form values are handed over.
 */
import { TRANSPORT_CHARGES_TYPES, type TransportChargesType } from '#app/business/orders/vocabularies.ts';
import { chosenItems } from '#app/dispatch/desk/card/card.ts';
import type { DispatchCardProps } from '#app/dispatch/desk/card/dispatch-card.tsx';
import { loadBookings } from '#app/dispatch/desk/late-bookings.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import type { TransportForm } from './transport.ts';

type TransportSectionProps = Pick<DispatchCardProps, 'order' | 'card' | 'actions' | 'isSending'>;

/** By a goods carrier, which gives a lorry receipt. */
export function TransportSection({ order, card, actions, isSending }: TransportSectionProps) {
  // What is typed later wouldn't go along.
  const section = useRestWhileSending<HTMLElement>(isSending);
  const form = card.transport;
  // Needed only to disable the button when nothing is chosen; bookTransport works out the items
  // again when it runs.
  const itemIds = chosenItems(order, card).map(({ id }) => id);
  // Merges into the transport as it stands when the update runs, not into the form of this
  // drawing. Two changes in a row, say of the LR number and the notes, are thus both kept.
  const change = (part: Partial<TransportForm>) =>
    actions.change(order.id, ({ transport }) => ({ transport: { ...transport, ...part } }));

  // When loadBookings gives nothing, this answers 'not sent', for which actions.send neither marks
  // the card nor reloads the queue: the form stays as typed.
  const dispatch = async () => (await loadBookings())?.bookTransport(order.id, actions) ?? 'not sent';

  // Charges and notes are drawn only for PREPAID, but choosing another type doesn't empty them:
  // they come back with PREPAID, and writeTransport reads them either way. The button stays
  // disabled after a successful sending, as long as card.isSent holds.
  return (
    <section ref={section} aria-label="Transport" className="flex flex-col items-start gap-3">
      <div className="grid w-full grid-cols-4 gap-3 phone:grid-cols-2">
        <TextField
          label="Transport name"
          value={form.transportName}
          onChange={(transportName) => change({ transportName })}
        />
        <TextField label="LR number" value={form.lrNumber} onChange={(lrNumber) => change({ lrNumber })} />
        <Field label="Transport charges">
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              placeholder="Transport charges"
              options={TRANSPORT_CHARGES_TYPES}
              value={form.transportChargesType}
              onChange={(type) => change({ transportChargesType: type as TransportChargesType })}
            />
          )}
        </Field>
        <TextField label="Booked by" value={form.transportBy} onChange={(transportBy) => change({ transportBy })} />
        {form.transportChargesType === 'PREPAID' && (
          <>
            <Field label="Charges">
              {(box) => (
                <NumberInput
                  {...box}
                  signed
                  className="field-box"
                  value={form.totalTransportCharges}
                  onChange={(_, totalTransportCharges) => change({ totalTransportCharges })}
                />
              )}
            </Field>
            <TextField label="Notes" value={form.notes} onChange={(notes) => change({ notes })} />
          </>
        )}
      </div>
      <Button
        tone="primary"
        busy={isSending}
        disabled={itemIds.length === 0 || card.isSent}
        onClick={() => actions.send(order.id, dispatch)}
      >
        Dispatch by Transport
      </Button>
    </section>
  );
}
