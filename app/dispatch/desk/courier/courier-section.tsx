/*
 * Draws the courier part of a card and turns presses into calls on `actions`. The form itself
 * lives in `card.courier`; everything else here is worked out again on each render. The path runs
 * from pickup, weight, carrier and boxes to Fetch Rates, then to a chosen quote, and only then do
 * the freight papers and the Dispatch button appear.
 */
import { CARRIER_CODES } from '#app/business/parcels/carriers.ts';
import { chosenItems, weightOf } from '#app/dispatch/desk/card/card.ts';
import type { DispatchCardProps } from '#app/dispatch/desk/card/dispatch-card.tsx';
import { loadBookings } from '#app/dispatch/desk/late-bookings.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { ScrollToNews } from '#app/foundation/ui/loading/scroll-to-news.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { tellWrongBox } from '#app/foundation/ui/presses/wrong-boxes.ts';
import { CodBox } from './cod-box.tsx';
import { boxesInUse } from './package-boxes.ts';
import { hasOldQuotes } from './parcel-weight.ts';
import { PickupChoice } from './pickup-choice.tsx';
import { QuoteTiles } from './quote-tiles.tsx';

/**
 * Imported on demand because the boxes show only for a multi-box shipment. A static import of the
 * same file would undo that.
 */
const BoxEditor = late(async () => (await import('./box-editor.tsx')).BoxEditor);
const OtherAddress = late(async () => (await import('./other-address.tsx')).OtherAddress);
/**
 * Rendered for every chosen quote, freight or not. The component itself decides whether there is
 * anything to show.
 */
const FreightDocuments = late(async () => (await import('./freight-documents.tsx')).FreightDocuments);

type CourierSectionProps = Pick<
  DispatchCardProps,
  'order' | 'card' | 'pickups' | 'actions' | 'courier' | 'isFetching' | 'isSending' | 'onLabel'
>;

/** Measures the parcel, compares what couriers take for it, and books one. */
export function CourierSection(props: CourierSectionProps) {
  const { order, card, pickups, actions, courier, isFetching, isSending, onLabel } = props;
  // The sum to collect is no other than what was sent.
  const section = useRestWhileSending<HTMLElement>(isSending);
  // Use `changeParcel` for pickup, carrier and boxes, and `change` for the rest. The typed weight
  // goes through `change` even though it affects the price: the quotes are compared with it by
  // `hasOldQuotes`, which brings up the hint to fetch again.
  const form = card.courier;
  const { quotes } = form;
  // With nothing chosen, Fetch Rates, Dispatch and the Enter key in the weight box all do nothing.
  const items = chosenItems(order, card);
  // Stands as the placeholder while no weight is typed: items of 2 kg show "2.00". An empty box
  // therefore means this weight, not zero.
  const weight = weightOf(items);
  // The form's own list is empty until somebody asks for boxes, so the editor needs this completed
  // one. Ticking "Multi-box shipment" stores it in the form, as does choosing the freight carrier
  // while the box is unticked. A form that is multi-box already keeps its rows when the carrier
  // changes.
  const boxes = boxesInUse(form.boxes, weight);
  /** What the quotes depend on. */
  const changeParcel = (part: Partial<typeof form>) => actions.changeParcel(order.id, part);
  const change = (part: Partial<typeof form>) => actions.changeCourier(order.id, part);
  // Shared by the button and by Enter in the weight box. The key also has to pass `tellWrongBox`
  // first, so a wrong entry there doesn't start a fetch.
  const fetchRates = () => actions.fetchRates(order.id);
  // Handed to `actions.send` and not run here, so the booking code is loaded on the press. If it
  // doesn't load and nothing comes back, the answer is "not sent", which tells `send` that no
  // booking was made.
  const book = async () => (await loadBookings())?.bookCourier(order.id, actions, onLabel) ?? 'not sent';

  // Quotes have three states below: null before a fetch shows neither tiles nor text, quotes
  // without a chosen one say that no courier has a rate, and a chosen one opens the tiles and
  // Dispatch. The primary tone moves from Fetch Rates to Dispatch at the same moment. Choosing
  // another tile replaces only `chosen`, so the rates and the weight they were quoted for stay.
  return (
    <section ref={section} aria-label="Courier" className="flex flex-col gap-3">
      <div className="grid grid-cols-4 items-start gap-3 phone:grid-cols-5">
        <PickupChoice form={form} pickups={pickups} changeParcel={changeParcel} change={change} />
        <Field label="Weight (kg)" className="phone:col-span-2">
          {(box) => (
            <NumberInput
              {...box}
              signed
              step={0.1}
              className="field-box"
              placeholder={weight.toFixed(2)}
              value={form.weight}
              onChange={(_, typed) => change({ weight: typed })}
              onKeyDown={({ key, currentTarget }) =>
                key === 'Enter' && items.length > 0 && !tellWrongBox(currentTarget) && fetchRates()
              }
            />
          )}
        </Field>
        <Field label="Carrier" className="phone:col-span-3">
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              placeholder="Ship via"
              options={CARRIER_CODES}
              value={form.carrier}
              onChange={(carrier) =>
                changeParcel({
                  carrier,
                  // Another carrier may not pick up there.
                  pickupId: '',
                  // Freight is always measured.
                  ...(carrier === 'fship-b2b' && !form.isMultiBox && { isMultiBox: true, boxes }),
                })
              }
            />
          )}
        </Field>
      </div>
      <div className="flex flex-wrap gap-x-6 gap-y-1">
        <Tick
          label="Multi-box shipment"
          isTicked={form.isMultiBox}
          onChange={(isMultiBox) => changeParcel({ isMultiBox, boxes })}
        />
        <Tick
          label="Ship to a different address for these items"
          isTicked={form.goesElsewhere}
          onChange={(goesElsewhere) => change({ goesElsewhere })}
        />
      </div>
      {form.isMultiBox && (
        <BoxEditor boxes={boxes} selectedWeight={weight} onChange={(changed) => changeParcel({ boxes: changed })} />
      )}
      {form.goesElsewhere && (
        <OtherAddress address={form.otherAddress} onChange={(otherAddress) => change({ otherAddress })} />
      )}
      <CodBox order={order} form={form} onChange={(cod) => change({ cod })} />
      <div className="flex items-center gap-3">
        <Button
          tone={quotes?.chosen ? 'plain' : 'primary'}
          busy={isFetching}
          disabled={items.length === 0 || card.isSent}
          onClick={fetchRates}
        >
          Fetch Rates
        </Button>
        {quotes?.chosen && hasOldQuotes(order, card) && (
          <p role="status" className="text-amber-800">
            weight changed, fetch again
          </p>
        )}
      </div>
      {quotes && !quotes.chosen && <p className="text-slate-600">No courier has a rate for this parcel.</p>}
      {quotes?.chosen && (
        <ScrollToNews news={quotes.rates}>
          {quotes.warning && (
            <p role="alert" className="break-words rounded-lg bg-amber-50 px-3 py-2 text-amber-900">
              ⚠ {quotes.warning}
            </p>
          )}
          <QuoteTiles
            quotes={quotes}
            courier={courier}
            onChoose={(chosen) => change({ quotes: { ...quotes, chosen } })}
          />
          <FreightDocuments order={order} card={card} actions={actions} isSending={isSending} />
          <div>
            <Button
              tone="primary"
              busy={isSending}
              disabled={items.length === 0 || card.isSent}
              onClick={() => actions.send(order.id, book)}
            >
              Dispatch {items.length} {items.length === 1 ? 'Item' : 'Items'}
            </Button>
          </div>
        </ScrollToNews>
      )}
    </section>
  );
}

type TickProps = { label: string; isTicked: boolean; onChange: (isTicked: boolean) => void };

/**
 * The tick follows `isTicked`, so it changes only once the parent has taken the new value and
 * rendered again.
 */
function Tick({ label, isTicked, onChange }: TickProps) {
  // The label wraps the box, so a press on the words ticks it too, without an id to tie them
  // together.
  return (
    <label className="flex min-h-8 items-center gap-2 phone:min-h-11">
      <input
        type="checkbox"
        className="size-4 shrink-0 phone:size-5"
        checked={isTicked}
        onChange={({ target }) => onChange(target.checked)}
      />
      {label}
    </label>
  );
}
