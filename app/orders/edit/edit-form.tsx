/*
 * Lets a loaded order be edited and saved. `opened` is the order as it was at the start and
 * `edited` the one on the screen; the sections change `edited` through `change`, and `ChangeForm`
 * gets both. On saving, `saveOrder` receives the edited order together with the record in
 * `saving`, and the message is then put together from the answer and the two customers.
 */
import { useRef, useState } from 'react';
import type { useProducts } from '#app/business/products/use-products.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { ChangeForm } from '#app/orders/change-form/change-form.tsx';
import { keptText } from '#app/orders/change-form/kept-text.ts';
import { useSendChange } from '#app/orders/change-form/use-send-change.ts';
import { CourierCharge } from '#app/orders/courier-charge.tsx';
import { openBoxes } from '#app/orders/item-lines/item-line.ts';
import { OrderNotes } from '#app/orders/order-notes.tsx';
import { CustomerSection } from './customer-section.tsx';
import { type EditedOrder, findProblems, openOrder } from './edited-order.ts';
import { LineSection } from './line-section.tsx';
import type { LoadedOrder } from './records.ts';
import { type OpenedOrder, saveOrder } from './save-order.ts';

type EditFormProps = {
  id: string;
  order: LoadedOrder;
  products: ReturnType<typeof useProducts>;
};

const NAME_KEPT =
  "Order updated. The customer's name was NOT changed — this customer has other orders, so the name can only be changed from Billing → Parties.";

/**
 * The names of the fields in the message after saving. The customer's name isn't among them, as
 * `NAME_KEPT` speaks of it.
 */
const CUSTOMER_LABELS = {
  phone: 'Phone',
  email: 'Email',
  address: 'Address',
  city: 'City',
  state: 'State',
  pincode: 'Pincode',
};

export function EditForm({ id, order, products }: EditFormProps) {
  // Opened once, when the form appears. A later `order` doesn't replace it, so typed changes
  // aren't overwritten and the comparison keeps its starting point. To edit another order, the
  // form must be mounted anew.
  const [opened] = useState(() => openOrder(order));
  const [edited, setEdited] = useState(opened);
  // Every save gets this same object, so anything `saveOrder` notes in it is still there at the
  // next try. As a ref, it doesn't cause a new drawing when it changes.
  const saving = useRef<OpenedOrder>({ before: opened, tries: {} });
  // Starts from the `edited` of this render. A section that changes two things must therefore
  // report them in one call, or the second call would undo the first.
  const change = (part: Partial<EditedOrder>) => setEdited({ ...edited, ...part });
  const send = useSendChange();
  const save = () =>
    send({
      title: `Order #${order.orderNumber}`,
      write: () => saveOrder(id, saving.current, edited),
      refused: 'Update failed',
      // Only an explicit true brings the message about the kept name. An empty answer counts as an
      // ordinary update.
      done: (answer) =>
        (answer?.customerNameKept === true ? NAME_KEPT : 'Order updated!') +
        keptText(opened.customer, edited.customer, CUSTOMER_LABELS),
    });

  // The problems and the open boxes are worked out from `edited` at each render, so they fit what
  // is on the screen. The offer items are taken from the loaded `order` instead, and `LineSection`
  // can report changes only to `lines`.
  return (
    <ChangeForm
      opened={opened}
      edited={edited}
      problems={findProblems(edited)}
      open={edited.lines.flatMap(openBoxes)}
      onSend={save}
      submit={['💾 Save Changes', 'Saving...']}
    >
      {(steps) => (
        <>
          <FailedLoad loads={{ 'the products': products }} />
          <CustomerSection
            customer={edited.customer}
            onChange={(part) => change({ customer: { ...edited.customer, ...part } })}
          />
          <div className="grid grid-cols-2 gap-3 phone:grid-cols-1">
            <OrderNotes
              notes={edited.notes}
              placeholder="Any additional notes..."
              rows={3}
              onChange={(notes) => change({ notes })}
            />
            <CourierCharge charge={edited.courierCharge} onChange={(courierCharge) => change({ courierCharge })} />
          </div>
          <LineSection
            lines={edited.lines}
            offerItems={order.items.filter(({ offerLocked }) => offerLocked)}
            products={products.data}
            onChange={(lines) => change({ lines })}
            steps={steps}
          />
        </>
      )}
    </ChangeForm>
  );
}
