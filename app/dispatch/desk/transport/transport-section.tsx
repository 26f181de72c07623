import type { ReactNode } from 'react';
import { chosenItems } from '#app/dispatch/desk/card/card.ts';
import type { DispatchCardProps } from '#app/dispatch/desk/card/dispatch-card.tsx';
import { readText } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { MobileSelect } from '#app/foundation/ui/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/number-input.tsx';
import { TRANSPORT_CHARGES_TYPES, type TransportChargesType } from '#app/orders/records/vocabularies.ts';
import { findTransportProblem, type TransportForm, writeTransport } from './transport.ts';

type TransportSectionProps = Pick<DispatchCardProps, 'order' | 'card' | 'actions' | 'isSending'>;

/** By a goods carrier, which gives a lorry receipt. */
export function TransportSection({ order, card, actions, isSending }: TransportSectionProps) {
  const form = card.transport;
  const itemIds = chosenItems(order, card).map(({ id }) => id);
  const change = (part: Partial<TransportForm>) =>
    actions.change(order.id, ({ transport }) => ({ transport: { ...transport, ...part } }));

  const dispatch = async (): Promise<boolean> => {
    const problem = findTransportProblem(form, itemIds);
    if (problem) {
      showMessage(problem);
      return false;
    }
    const answer = await request<{ shipmentNumber?: string } | null>('/dispatch/book-transport', {
      json: writeTransport(order.id, itemIds, form),
    });
    if (answer.ok) {
      showMessage(`Dispatched by transport. Shipment: ${readText(answer.body?.shipmentNumber) || '—'}`);
    } else if (answer.status !== null && answer.status !== 401) {
      showMessage(answer.message || 'Transport dispatch failed');
    }
    return answer.ok;
  };

  const textBox = (key: 'transportName' | 'lrNumber' | 'transportBy' | 'notes', label: string): ReactNode => (
    <Field label={label}>
      {(box) => (
        <input
          {...box}
          className="field-box"
          autoComplete="off"
          value={form[key]}
          onChange={({ target }) => change({ [key]: target.value })}
        />
      )}
    </Field>
  );
  return (
    <section aria-label="Transport" className="flex flex-col items-start gap-3">
      <div className="grid w-full grid-cols-4 gap-3 phone:grid-cols-2">
        {textBox('transportName', 'Transport name')}
        {textBox('lrNumber', 'LR number')}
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
        {textBox('transportBy', 'Booked by')}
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
            {textBox('notes', 'Notes')}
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
