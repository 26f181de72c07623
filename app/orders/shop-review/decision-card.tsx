/*
 * Shows the part of the decision that concerns the whole order: the customer in the ERP, an
 * optional sales agent and a note. The fields hold no state of their own: values and setters come
 * from the decisions, while the order supplies the options. Everything is disabled together when
 * the order can't be edited.
 */
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { NEW_CUSTOMER } from './line-choice.ts';
import type { ShopifyInboxOrder, SuggestedCustomer } from './records.ts';
import type { Decisions } from './use-decisions.ts';

type DecisionCardProps = { order: ShopifyInboxOrder; decisions: Decisions; isEditable: boolean };

/** For whom the order is entered, and who sold it. */
export function DecisionCard({ order, decisions, isEditable }: DecisionCardProps) {
  // Without suggestions the customer list has just the entry for a new one, and the hint tells
  // why. That entry has the value NEW_CUSTOMER in place of an id, by which approveBody knows to
  // ask for mode 'new'. The empty agent value is likewise turned into null there.
  const { customer, suggestedCustomers, agents } = order;
  const { customerId, setCustomerId, salesAgentId, setSalesAgentId, note, setNote } = decisions;
  // Spread after the attributes from Field in each control, so this className and disabled win if
  // Field passes its own.
  const common = { className: 'field-box', disabled: !isEditable };
  return (
    <FormSection title="ERP order">
      <Field
        label="ERP customer"
        hint={suggestedCustomers.length === 0 && 'No existing customer with this phone/email.'}
      >
        {(attributes) => (
          <MobileSelect
            {...attributes}
            {...common}
            value={customerId}
            onChange={setCustomerId}
            options={[
              ...suggestedCustomers.map((suggested) => ({ value: suggested.id, label: customerText(suggested) })),
              { value: NEW_CUSTOMER, label: `Create new customer — ${customer.company || customer.name}` },
            ]}
          />
        )}
      </Field>
      <Field label="Sales agent (optional — commission applies only if set)">
        {(attributes) => (
          <MobileSelect
            {...attributes}
            {...common}
            value={salesAgentId}
            onChange={setSalesAgentId}
            options={[
              { value: '', label: 'No sales agent (no commission)' },
              ...agents.map(({ id, fullName, role }) => ({
                value: id,
                label: role === 'ADMIN' ? `${fullName} (admin)` : fullName,
              })),
            ]}
          />
        )}
      </Field>
      <Field label="Note (added to the ERP order)">
        {(attributes) => (
          <textarea
            {...attributes}
            {...common}
            rows={2}
            value={note}
            onChange={({ target }) => setNote(target.value)}
          />
        )}
      </Field>
    </FormSection>
  );
}

function customerText({ businessName, phone, email, customerCode, matchedBy }: SuggestedCustomer): string {
  return `${businessName} · ${phone || email || '—'} · ${customerCode} (matched by ${matchedBy})`;
}
