/*
 * Shows the quotes as tiles, each with a hidden radio button, and hands the pressed one to
 * onChoose. It keeps no choice itself: a tile is checked when it is the very object in
 * quotes.chosen. The courier filter only narrows what is drawn, so a choice that it hides stays
 * chosen and is told in a line below.
 */
import { useId } from 'react';
import { isFreight } from '#app/business/parcels/carriers.ts';
import type { Quote } from '#app/business/parcels/courier-rates.ts';
import { RateText } from '#app/business/parcels/rate-text.tsx';
import { formatWholeRupees } from '#app/dispatch/desk/card/order-texts.ts';
import type { Quotes } from './courier-form.ts';

type QuoteTilesProps = {
  quotes: Quotes;
  /** The only courier whose quotes are shown; null shows all. */
  courier: string | null;
  /**
   * Gets the object out of rates itself. A copy with the same values as chosen would check no
   * tile.
   */
  onChoose: (quote: Quote) => void;
};

export function QuoteTiles({ quotes: { rates, chosen }, courier, onChoose }: QuoteTilesProps) {
  // Radio buttons of one name exclude each other, so each set of tiles needs a name of its own.
  const group = useId();
  // Filtering keeps the same objects, so each tile's key can be its place in the whole list and
  // doesn't shift with the filter.
  const shown = rates.filter(({ carrierName }) => courier === null || carrierName === courier);
  return (
    <fieldset className="min-w-0">
      <legend className="sr-only">Courier quotes</legend>
      <div className="grid grid-cols-[repeat(auto-fill,minmax(11rem,1fr))] gap-2 phone:grid-cols-2">
        {shown.map((rate) => (
          <label
            key={rates.indexOf(rate)}
            className="relative flex min-h-16 cursor-pointer flex-col items-center justify-center gap-0.5 rounded-lg border border-slate-300 px-2 py-2 text-center font-medium has-checked:border-indigo-600 has-checked:bg-indigo-50 has-checked:text-indigo-950 has-focus-visible:outline-2 has-focus-visible:outline-slate-500 hover:bg-slate-50"
          >
            <input
              type="radio"
              name={group}
              className="sr-only"
              checked={rate === chosen}
              onChange={() => onChoose(rate)}
            />
            <RateText rate={rate} decimals="none" />
            {isFreight(rate.rateId) && <span className="text-slate-600 text-xs">incl. GST</span>}
          </label>
        ))}
      </div>
      {chosen && !shown.includes(chosen) && (
        <p className="mt-2 text-slate-600">
          Chosen: {chosen.carrierName}, {formatWholeRupees(chosen.amount)}. The courier filter hides it.
        </p>
      )}
    </fieldset>
  );
}
