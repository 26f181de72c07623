/*
 * Settles who a new ticket is for, in one of three forms: a customer picked from the directory
 * with a choice of their orders, a new customer typed in by name and phone, or the search that
 * leads to either. The ticket handed in holds the state and the forms change it through its
 * functions, so nothing is kept here. When one form gives way to another, the keyboard moves to
 * the new one.
 */
import { X } from 'lucide-react';
import { useEffect } from 'react';
import type { DirectoryCustomer } from '#app/business/customers/customers.ts';
import { readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { SuggestionInput } from '#app/foundation/ui/boxes/suggestion-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { beginAt } from '#app/foundation/ui/forms/use-next-box.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { useIsAlive } from '#app/foundation/ui/page/use-browser-value.ts';
import type { NewTicket } from './use-new-ticket.ts';

/** Whose complaint it is, and which order it is about. */
export function CustomerChoice({ ticket }: { ticket: NewTicket }) {
  const { customer, isNewCustomer, pick, draft, type, dropNewCustomer } = ticket;
  // A picked customer comes first, whatever isNewCustomer says; the search is what remains when
  // neither holds.
  if (customer) {
    return (
      <>
        <Chosen begins label="Customer" clearLabel="Choose another customer" onClear={() => pick(null)}>
          <p className="break-words font-medium text-slate-900">{readText(customer.businessName)}</p>
          <p className="text-slate-500 text-xs">{readText(customer.phone)}</p>
        </Chosen>
        <OrderChoice customer={customer} value={draft.orderId} onChange={(orderId) => type({ orderId })} />
      </>
    );
  }
  if (!isNewCustomer) return <CustomerSearch ticket={ticket} />;
  return (
    <Chosen label="New customer (not in directory)" clearLabel="Search the directory" onClear={dropNewCustomer}>
      <div className="grid grid-cols-2 gap-3 phone:grid-cols-1">
        <TextField
          label="Customer / business name"
          data-entry={BEGINNING}
          value={draft.newName}
          onChange={(newName) => type({ newName })}
        />
        <TextField
          label="Phone (optional)"
          type="tel"
          value={draft.newPhone}
          onChange={(newPhone) => type({ newPhone })}
        />
      </div>
      <p className="mt-2 text-slate-500 text-xs">A customer record will be created automatically for them.</p>
    </Chosen>
  );
}

/**
 * Marks the element where the keyboard begins. The three forms exclude each other, so one element
 * carries it at a time: the whole box of a picked customer, the name field or the search field.
 */
const BEGINNING = 'customer';

/**
 * Each form of the choice takes the keyboard over: what was pressed has gone with the one before. Whoever types in another
 * box by then stays there.
 */
function useBeginning() {
  const isAlive = useIsAlive();
  // Runs when a form appears, and again once the page is alive. A pressed clear button goes away
  // with its form, which leaves the focus on the body, so the new form takes it. A focus in the
  // subject field matches the selector and is left alone.
  useEffect(() => {
    if (isAlive && !document.activeElement?.matches('input, textarea, select')) beginAt(BEGINNING);
  }, [isAlive]);
}

type ChosenProps = {
  label: string;
  clearLabel: string;
  onClear: () => void;
  /** The keyboard goes on from the whole, and not from a box in it. */
  begins?: boolean;
  children: React.ReactNode;
};

function Chosen({ label, clearLabel, onClear, begins, children }: ChosenProps) {
  useBeginning();
  // A tabIndex of -1 lets code focus the section without making it a stop for the Tab key. Without
  // begins, a field among the children has to carry the mark, as the name field does.
  return (
    <section
      aria-label={label}
      {...(begins && { tabIndex: -1, 'data-entry': BEGINNING })}
      className="flex items-start gap-2 rounded-lg border border-slate-200 bg-slate-50 p-3"
    >
      <div className="min-w-0 flex-1">
        <h2 className="mb-1 font-medium text-slate-700 text-xs">{label}</h2>
        {children}
      </div>
      <IconButton label={clearLabel} onClick={onClear}>
        <X className="size-4" aria-hidden />
      </IconButton>
    </section>
  );
}

/**
 * Said by the last entry of the list and by the button under the box; both lead to addCustomer.
 */
const ADD_NEW = "Can't find them? Add as a new customer";

function CustomerSearch({ ticket }: { ticket: NewTicket }) {
  const { search, find, takeFirst, lookup, pick, addCustomer } = ticket;
  useBeginning();
  // The entries offered end with a null that stands for adding a new customer: two found make
  // three entries. None found makes no entries, and then the button below is the way to add.
  const { found } = lookup;
  // The list lies over the button under the box, and so ends with it.
  const offered = found.length > 0 ? [...found, null] : found;
  return (
    <div className="flex flex-col items-start gap-2">
      <Field label="Customer" className="w-full">
        {(box) => (
          <SuggestionInput<DirectoryCustomer | null>
            {...box}
            data-entry={BEGINNING}
            className="field-box"
            placeholder="Search by business name or phone..."
            value={search}
            onValue={find}
            from={{ ...lookup, found: offered }}
            itemKey={(customer) => readText(customer?.id)}
            marksFirst
            onKeyDown={(event) => {
              // With customers found, Enter is left to the suggestion box. While an input method
              // is composing, Enter confirms characters and must not count as a choice.
              if (event.key !== 'Enter' || event.nativeEvent.isComposing || found.length > 0) return;
              // Keeps the browser from submitting the form by itself on Enter, as takeFirst is
              // given that step.
              event.preventDefault();
              // Taken out now, because React clears currentTarget once the handler is done, and
              // the callback may run later than that.
              const { form } = event.currentTarget;
              // requestSubmit goes through the form's submit handler as a pressed button does,
              // where submit would pass it by.
              takeFirst(() => form?.requestSubmit());
            }}
            onPick={(customer) => (customer ? pick(customer) : addCustomer())}
          >
            {(customer) =>
              customer ? (
                <>
                  <span className="break-words font-medium">{readText(customer.businessName)}</span>
                  <span className="break-words text-slate-500 text-xs">
                    {[readText(customer.phone) || 'No phone', readText(customer.city)].filter(Boolean).join(' · ')}
                  </span>
                </>
              ) : (
                <span className="text-blue-700">{ADD_NEW}</span>
              )
            }
          </SuggestionInput>
        )}
      </Field>
      <button type="button" className="text-blue-700 underline phone:min-h-11 touch:min-h-11" onClick={addCustomer}>
        {ADD_NEW}
      </button>
    </div>
  );
}

type CustomerOrder = { id: string; orderNo: string; orderDate: string; total: number };

const readOrders = (body: { orders?: CustomerOrder[] }) => readRecords(body.orders);

type OrderChoiceProps = { customer: DirectoryCustomer; value: string; onChange: (orderId: string) => void };

function OrderChoice({ customer, value, onChange }: OrderChoiceProps) {
  // The customer's id is part of the path, so another customer means another path and other
  // orders.
  const path = `/customer-directory/orders?customerId=${encodeURIComponent(customer.id)}`;
  const orders = useServiceData<{ orders?: CustomerOrder[] }, CustomerOrder[]>(path, {
    accept: readOrders,
    on401: 'refuse',
  });
  // An order is optional, so a failed load doesn't hold up the ticket: without data the list
  // shrinks to its first option, whose empty value stands for no order, and the box is disabled
  // just while loading.
  return (
    <Field
      label="Related Order (optional)"
      error={orders.error && "Couldn't load this customer's orders. The ticket can be made without one."}
    >
      {(box) => (
        <MobileSelect
          {...box}
          className="field-box"
          placeholder="Related Order"
          disabled={orders.isLoading}
          value={value}
          onChange={onChange}
          options={[
            { value: '', label: 'No specific order' },
            ...(orders.data ?? []).map(({ id, orderNo, orderDate, total }) => ({
              value: id,
              label: `${orderNo} — ${formatDate(orderDate, 'date', 'device')} — ₹${formatNumber(total)}`,
            })),
          ]}
        />
      )}
    </Field>
  );
}
