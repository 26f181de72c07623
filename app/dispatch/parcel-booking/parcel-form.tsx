/*
 * Holds a parcel while it is written, checks it and books it. The sections get their values from
 * `parcel`, which is the typed state plus a default account worked out at each render, and send
 * their changes back into the typed state. Pressing the button marks what is missing and stops at
 * the first problem; otherwise the parcel is sent, and a booked one gives way to a blank form.
 * Validation, the next-box order and the request use the same `parcel`, so they agree about the
 * default account.
 */
import { Package } from 'lucide-react';
import { useEffect, useState } from 'react';
import { accountsForMethod } from '#app/business/money/payment-accounts.ts';
import type { PaymentAccount } from '#app/business/orders/orders.ts';
import type { OrderProduct } from '#app/business/products/products.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { beginAt, findEntry, useNextBox } from '#app/foundation/ui/forms/use-next-box.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useIsAlive } from '#app/foundation/ui/page/use-browser-value.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { bookParcel, isBookingOf, type SentParcel } from './book-parcel.ts';
import { CourierChargeSection } from './courier-charge-section.tsx';
import { CustomerSection, useCustomerSearch } from './customer-section.tsx';
import { BLANK_PARCEL, isBegun, lineEntry, type Parcel, parcelProblems, prepaidCharge } from './parcel.ts';
import { ProductsSection } from './products-section.tsx';
import type { BookedParcel } from './use-parcel-loads.ts';

type ParcelFormProps = {
  /** Undefined while they aren't loaded. */
  products: readonly OrderProduct[] | undefined;
  accountList: ServiceLoad<PaymentAccount[]>;
  /**
   * Handed to `useSendNew` together with `isBookingOf`, which compares listed parcels with the one
   * that was sent.
   */
  parcels: Pick<ServiceLoad<BookedParcel[]>, 'reload' | 'reloadIfOld'>;
  /**
   * Runs after a send unless the result is a plain refusal, so it doesn't prove that a parcel was
   * booked.
   */
  onBooked: () => void;
};

export function ParcelForm({ products, accountList, parcels, onBooked }: ParcelFormProps) {
  const { data: accounts } = accountList;
  const [typed, setTyped] = useState(BLANK_PARCEL);
  // Keeps the phone box from showing its error before the first try to book.
  const [wasChecked, setWasChecked] = useState(false);
  // Looks at the typed state, so a default account alone doesn't make the form count as begun.
  useLeaveGuard(isBegun(typed), "This parcel hasn't been booked yet.");
  const sendNew = useSendNew<BookedParcel, SentParcel>({
    isBegun: isBegun(typed),
    list: parcels,
    isSent: isBookingOf,
  });
  const lookup = useCustomerSearch();
  const isGone = useIsGone();
  // Merges into the newest state. The customer and the lines have updaters of their own, because a
  // shallow merge would replace them whole.
  const change = (part: Partial<Parcel>) => setTyped((now) => ({ ...now, ...part }));
  // Until another one is chosen, the money goes into the first account that fits how it was paid.
  const [account] = accountsForMethod(accounts ?? [], typed.paymentMethod);
  // The default is worked out and not stored: `typed.paymentAccountId` stays empty until somebody
  // chooses. So it appears by itself once the accounts load, and follows the payment method when
  // that changes.
  const parcel = { ...typed, paymentAccountId: typed.paymentAccountId || (account?.id ?? '') };
  const problems = parcelProblems(parcel);
  const { onKeyDown, goOn } = useNextBox(() => ({
    missing: problems.map(({ entry }) => entry),
    open: [...parcel.lines.map((line) => lineEntry(line, 'quantity')), 'charge'],
  }));

  // The first view takes no focus.
  const isAlive = useIsAlive();
  useEffect(() => {
    if (isAlive) beginAt('name');
  }, [isAlive]);

  const book = async () => {
    setWasChecked(true);
    // Problems come in the order of the form, so the first one is the topmost.
    const [problem] = problems;
    if (problem) {
      // The message gives the focus back to the box that mends it.
      findEntry(problem.entry)?.focus();
      showMessage(problem.message);
      return;
    }
    const { isBooked, message } = await bookParcel(parcel, sendNew);
    if (isBooked) {
      // Everything but the payment method returns to blank, including the payment type, which is
      // COD again, and a chosen account.
      setTyped({ ...BLANK_PARCEL, paymentMethod: parcel.paymentMethod });
      setWasChecked(false);
      // Otherwise suggestions for the last customer could stay open over the blank form.
      lookup.clear();
      // The next page may have such a box too.
      if (!isGone()) beginAt('name');
    }
    // Compared with false and not just tested for truth: when the outcome is unknown the parcel
    // may exist, so the loads are refreshed then too.
    if (isBooked !== false) onBooked();
    // `parcel` still belongs to the render in which the button was pressed, so the name is right
    // even after the form was emptied.
    showMessage(message, { title: `Parcel for ${parcel.customer.name}` });
  };

  return (
    <Form onSubmit={book} onKeyDown={onKeyDown} className="flex flex-col gap-3">
      <CustomerSection
        customer={parcel.customer}
        onChange={(update) => setTyped((now) => ({ ...now, customer: update(now.customer) }))}
        wasChecked={wasChecked}
        lookup={lookup}
        goOn={goOn}
      />
      <ProductsSection
        lines={parcel.lines}
        products={products}
        onChange={(update) => setTyped((now) => ({ ...now, lines: update(now.lines) }))}
        goOn={goOn}
      />
      <div className="grid gap-3 lg:grid-cols-2">
        <CourierChargeSection parcel={parcel} accountList={accountList} onChange={change} />
        <FormSection title="Notes">
          <textarea
            aria-label="Notes"
            className="field-box"
            rows={3}
            placeholder="Any additional notes..."
            value={parcel.notes}
            onChange={({ target }) => change({ notes: target.value })}
          />
        </FormSection>
      </div>
      <Button
        type="submit"
        tone="primary"
        busyText="Book Parcel"
        disabled={!products || (prepaidCharge(parcel) > 0 && !accounts)}
        className="self-end phone:self-stretch"
      >
        <Package className="size-4" aria-hidden /> Book Parcel
      </Button>
    </Form>
  );
}
