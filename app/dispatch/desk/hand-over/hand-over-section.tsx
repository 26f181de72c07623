/*
 * Draws what is needed to hand goods over without a courier: the name of whoever carries or
 * fetches them, and the customer's code. "Send OTP" comes first and "Verify & Deliver" after it,
 * once the code is typed. Both run through actions.send, with a function that loads the code for
 * sending only when it is needed. What is typed is kept on the card, not here.
 */
import { chosenItems } from '#app/dispatch/desk/card/card.ts';
import type { DispatchCardProps } from '#app/dispatch/desk/card/dispatch-card.tsx';
import { loadBookings } from '#app/dispatch/desk/late-bookings.ts';
import { DigitsInput } from '#app/foundation/ui/boxes/digits-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import type { HandOverForm } from './hand-over.ts';

type HandOverSectionProps = Pick<DispatchCardProps, 'order' | 'card' | 'actions' | 'isSending'>;

/** Carried by our own people, or fetched. The customer's code proves that the goods are there. */
export function HandOverSection({ order, card, actions, isSending }: HandOverSectionProps) {
  // Who fetches the goods is no other than who was named.
  const section = useRestWhileSending<HTMLElement>(isSending);
  const { dispatchType, handOver: form } = card;
  // The same choice of items decides whether the buttons rest and, on sending, which goods are
  // meant.
  const itemIds = chosenItems(order, card).map(({ id }) => id);
  // Without a chosen item, or once the card is sent, nothing can be sent. Enter in the OTP box has
  // to ask for this too, since a disabled button doesn't stop a key in a box.
  const isResting = itemIds.length === 0 || card.isSent;
  // The part is laid over the form that the card has at that moment, not over the one drawn here,
  // so the other boxes keep what was typed in them.
  const change = (part: Partial<HandOverForm>) =>
    actions.change(order.id, ({ handOver }) => ({ handOver: { ...handOver, ...part } }));

  // If loadBookings brings nothing, the chain ends in undefined and the sending counts as 'not
  // sent'.
  const sendCode = async () => (await loadBookings())?.sendCode(order.id, actions) ?? 'not sent';
  // Shared by the button and by Enter in the OTP box, so both end in the same way.
  const deliver = async () => (await loadBookings())?.deliver(order.id, actions) ?? 'not sent';

  return (
    <section ref={section} aria-label="Hand-over" className="flex flex-col items-start gap-3">
      <div className="grid w-full grid-cols-4 gap-3 phone:grid-cols-2">
        {dispatchType === 'BY_HAND' && (
          <TextField
            label="Delivery boy name"
            value={form.deliveryBoyName}
            onChange={(deliveryBoyName) => change({ deliveryBoyName })}
          />
        )}
        {dispatchType === 'SELF_COLLECTED' && (
          <>
            <TextField
              label="Collected by name"
              value={form.collectedByName}
              onChange={(collectedByName) => change({ collectedByName })}
            />
            <TextField
              label="Phone"
              type="tel"
              value={form.collectedByPhone}
              onChange={(collectedByPhone) => change({ collectedByPhone })}
            />
          </>
        )}
        <Field label="OTP">
          {(box) => (
            <DigitsInput
              {...box}
              className="field-box"
              maxDigits={6}
              value={form.otp}
              onChange={(otp) => change({ otp })}
              onKeyDown={({ key }) => key === 'Enter' && !isResting && actions.send(order.id, deliver)}
            />
          )}
        </Field>
      </div>
      <div className="flex flex-wrap gap-2">
        <Button busy={isSending} disabled={isResting} onClick={() => actions.send(order.id, sendCode)}>
          Send OTP
        </Button>
        <Button tone="primary" busy={isSending} disabled={isResting} onClick={() => actions.send(order.id, deliver)}>
          Verify &amp; Deliver
        </Button>
      </div>
    </section>
  );
}
