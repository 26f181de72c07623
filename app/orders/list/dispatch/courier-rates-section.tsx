/*
 * Asks couriers for their rates and lets the user take one as the charge, or type another. The
 * typed weight and the fetched rates live in the hook's result that is passed in, while the
 * carrier and the charge live in the dispatch form. A press on a rate writes its amount into the
 * same field as the charge box, so the box and the marked card follow one value. Rates are asked
 * for the first order's items only, but the weight takes in what leaves of all the orders.
 */
import type { OrderItem } from '#app/business/orders/orders.ts';
import type { CourierRate } from '#app/business/parcels/carriers.ts';
import { isSameWeight } from '#app/business/parcels/courier-rates.ts';
import { RateText } from '#app/business/parcels/rate-text.tsx';
import { formatMoney } from '#app/foundation/text/money.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput, readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Field } from '#app/foundation/ui/field.tsx';
import { ScrollToNews } from '#app/foundation/ui/loading/scroll-to-news.tsx';
import { tellWrongBox } from '#app/foundation/ui/presses/wrong-boxes.ts';
import type { BookedCharge } from './batch.ts';
import { MIN_WEIGHT_KG, productWeight, weightToQuote } from './courier-rates.ts';
import type { DispatchForm } from './dispatch-form.ts';
import type { useCourierRates } from './use-courier-rates.ts';
import type { ChangeForm } from './use-dispatch-form.ts';

/**
 * The values go into the form as `carrier` and from there into the request for rates; the labels
 * are only shown.
 */
const CARRIERS = [
  { value: '', label: 'Default' },
  { value: 'bigship', label: 'Bigship' },
  { value: 'fship', label: 'Fship' },
  { value: 'shiprocket', label: 'Shiprocket' },
];

type CourierRatesSectionProps = {
  form: DispatchForm;
  change: ChangeForm;
  /**
   * The hook is called by the dialog, not here. This section is on the page only while the
   * dispatch type is courier, and so the weight and the rates outlast a change to another type and
   * back.
   */
  rates: ReturnType<typeof useCourierRates>;
  /** The order that couriers are asked about. */
  orderId: string;
  /** What leaves of this order and then of the others, once that is known. */
  itemsByOrder: readonly (readonly OrderItem[])[] | undefined;
  /**
   * Covers only orders of which nothing was sent or handed in before. It feeds the hint under the
   * charge box and changes no amount here.
   */
  booked: BookedCharge;
};

/** What couriers would take for the parcel, and what is charged for it. */
export function CourierRatesSection({
  form,
  change,
  rates: { rates, weight, setWeight, isFetching, fetch, drop },
  orderId,
  itemsByOrder,
  booked,
}: CourierRatesSectionProps) {
  // The first list belongs to `orderId`, as both follow the order of ticking. It is undefined
  // until the items are loaded, which keeps the fetch button disabled.
  const [items] = itemsByOrder ?? [];
  // The weight of all that leaves, not just of the order asked about. If it is under
  // `MIN_WEIGHT_KG`, the empty weight box shows the minimum as its placeholder and the text beside
  // it says so.
  const ownWeight = productWeight(itemsByOrder?.flat() ?? []);
  // Also compared with the weight that the shown rates were fetched for. Rates for 2 kg stay
  // listed when the box is changed to 3, with a note to fetch again; a null here gives no note.
  const weightKg = weightToQuote(readNumber(weight), itemsByOrder ?? []);
  const fetchRates = (pressed: Element) => {
    // Enter in the weight box comes here too and passes by the disabled button, so the items are
    // checked once more. A box that `tellWrongBox` reports stops the request as well.
    if (!items || tellWrongBox(pressed)) return;
    // `fetch` is the hook's function, which hides the browser's own of that name in this
    // component.
    fetch(orderId, { itemIds: items.map(({ id }) => id), carrier: form.carrier, weightKg });
  };

  return (
    <section className="flex flex-col gap-3 rounded-lg border border-slate-200 p-3">
      <div className="flex flex-wrap items-center gap-2">
        <h3 className="min-w-0 flex-1 font-semibold sheet:basis-full">Courier Rates</h3>
        <MobileSelect
          className="field-box w-auto sheet:flex-1"
          ariaLabel="Carrier"
          placeholder="Carrier"
          options={CARRIERS}
          value={form.carrier}
          onChange={(carrier) => {
            // Passes on the carrier alone: a charge that was taken from the earlier rates stays in
            // its box.
            change({ carrier });
            // They were asked of another.
            drop();
          }}
        />
        <Button busy={isFetching} disabled={!items} onClick={({ currentTarget }) => fetchRates(currentTarget)}>
          Fetch Courier Rates
        </Button>
      </div>
      <div className="flex flex-wrap items-end gap-x-4 gap-y-2">
        <Field label="Weight (kg)" className="w-28">
          {(box) => (
            <NumberInput
              {...box}
              className="field-box"
              step={0.01}
              placeholder={Math.max(MIN_WEIGHT_KG, ownWeight).toFixed(2)}
              value={weight}
              onChange={(_, text) => setWeight(text)}
              onKeyDown={({ key, currentTarget }) => key === 'Enter' && fetchRates(currentTarget)}
            />
          )}
        </Field>
        <p className="min-w-0 flex-1 basis-52 text-slate-600">
          {items && `Product weight: ${ownWeight.toFixed(2)} kg`}
          {items && ownWeight < MIN_WEIGHT_KG && ` (min ${MIN_WEIGHT_KG} kg used)`}
          {typeof rates?.weightKg === 'number' && (
            <span className="block">
              Rates fetched for {rates.weightKg.toFixed(2)} kg
              {weightKg !== null && !isSameWeight(weightKg, rates.weightKg) && (
                <span className="text-amber-800"> — weight changed, fetch again</span>
              )}
            </span>
          )}
        </p>
      </div>
      <ScrollToNews news={rates?.rates}>
        {rates?.rates.length === 0 && <p className="text-slate-600">No courier has a rate for this parcel.</p>}
        {rates && rates.rates.length > 0 && (
          <>
            {rates.warning && (
              <p role="status" className="break-words rounded-lg bg-amber-50 px-3 py-2 text-amber-900">
                ⚠ {rates.warning}
              </p>
            )}
            <ul className="grid grid-cols-3 gap-2 sheet:grid-cols-2">
              {rates.rates.map((rate, index) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: a quote may lack its id, and the list only changes as a whole.
                <li key={index} className="flex">
                  <RateCard
                    rate={rate}
                    isChosen={form.courierCharges === String(rate.amount)}
                    onChoose={() => change({ courierCharges: String(rate.amount) })}
                  />
                </li>
              ))}
            </ul>
          </>
        )}
        <Field label="Courier Charges (₹)" required hint={booked.advance > 0 && advanceText(booked, form)}>
          {(box) => (
            <NumberInput
              {...box}
              data-entry="courier-charges"
              className="field-box"
              placeholder="Enter amount"
              value={form.courierCharges}
              onChange={(_, courierCharges) => change({ courierCharges })}
            />
          )}
        </Field>
      </ScrollToNews>
    </section>
  );
}

/**
 * Shown only when the advance is above 0.
 */
function advanceText({ charge, advance }: BookedCharge, { courierCharges }: DispatchForm): string {
  // Compares numbers, not texts, and with the whole charge, not with the advance. If 200 was
  // booked and 80 of it taken in advance, 200 in the box adds these words and 80 doesn't. An empty
  // box adds nothing.
  const rest = readNumber(courierCharges) === charge ? ' — filled in above' : '';
  return `✓ ${formatMoney(advance)} courier charges taken in advance on this order${rest}`;
}

/**
 * Keeps no state. The caller marks a card by comparing the text in the charge box with the rate's
 * amount: two rates of the same amount are both marked, and a rate of 80.5 isn't marked while the
 * box holds "80.50".
 */
function RateCard({ rate, isChosen, onChoose }: { rate: CourierRate; isChosen: boolean; onChoose: () => void }) {
  return (
    <Button
      tone="own"
      aria-pressed={isChosen}
      onClick={onChoose}
      className={classNames(
        'w-full flex-col border py-2',
        isChosen ? 'border-indigo-600 bg-indigo-50 text-indigo-950' : 'border-slate-300 hover:bg-slate-50',
      )}
    >
      <RateText rate={rate} />
    </Button>
  );
}
