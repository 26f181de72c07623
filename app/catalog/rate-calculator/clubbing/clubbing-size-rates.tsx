/*
 * Shows the per-piece rates of one size, a section for each side, and lets them be changed,
 * removed or added. The rates live in the card that the parent owns: each change goes up through
 * onChange as a function from the current card to a new one, built with withTier or withoutTier.
 * Only the typed quantity and rate of a tier not yet added are held here, separately for each
 * side.
 */
import { type FormEvent, useState } from 'react';
import { CalcNumber } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import type { ClubbingSide, ClubbingVendorRates } from '#app/catalog/rate-calculator/records.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { tierFor, tiersOf, withoutTier, withTier } from './rate-card.ts';

const SIDES: { id: ClubbingSide; label: string }[] = [
  { id: 'single', label: 'Single Side' },
  { id: 'double', label: 'Double Side' },
];

type ClubbingSizeRatesProps = {
  size: string;
  /** Null while it wasn't read. */
  card: ClubbingVendorRates | null;
  /**
   * Takes a function and not a finished card, so that the owner can apply a change to its latest
   * card rather than to the one last drawn.
   */
  onChange: (change: (card: ClubbingVendorRates) => ClubbingVendorRates) => void;
};

/** The vendor's rates for one finished size, folded away until they are wanted. */
export function ClubbingSizeRates({ size, card, onChange }: ClubbingSizeRatesProps) {
  // An emptied rate box passes undefined, which keeps its row in place while a new rate is typed;
  // the x button takes the tier out altogether.
  return (
    <details className="group rounded-lg border border-slate-200">
      <summary className="flex min-h-11 cursor-pointer items-center gap-3 px-3">
        <span className="rounded-md bg-slate-100 px-2 py-0.5 font-semibold text-slate-700">{size}</span>
        <span className="text-slate-500 text-xs">click to expand</span>
      </summary>
      <div className="grid gap-5 border-slate-200 border-t p-3 desk:grid-cols-2">
        {SIDES.map(({ id: side, label }) => (
          <section key={side} aria-label={`${size}, ${label}`} className="flex min-w-0 flex-col gap-2">
            <h3 className="font-semibold text-slate-700">{label}</h3>
            {card &&
              tiersOf(card, size, side).map(([tier, rate]) => (
                <div key={tier} className="flex flex-wrap items-center gap-x-2">
                  <span className="w-24 text-slate-600 tabular-nums">Qty {Number(tier).toLocaleString()}</span>
                  <div className="flex min-w-40 flex-1 items-center gap-2">
                    <CalcNumber
                      aria-label={`Rate for ${tier}`}
                      step={0.1}
                      value={rate ?? null}
                      onChange={(next) => onChange((current) => withTier(current, size, side, tier, next ?? undefined))}
                    />
                    <span className="shrink-0 text-slate-500 text-xs">per pc</span>
                    <IconButton
                      label={`Remove ${tier}`}
                      title="Remove"
                      onClick={() => onChange((current) => withoutTier(current, size, side, tier))}
                    >
                      x
                    </IconButton>
                  </div>
                </div>
              ))}
            <TierAdder onAdd={(tier, rate) => onChange((current) => withTier(current, size, side, tier, rate))} />
          </section>
        ))}
      </div>
    </details>
  );
}

/**
 * Rounds the quantity to a full thousand before adding: 2,499 becomes the tier 2000. If that tier
 * exists already, the new rate replaces the old one, as withTier writes under the same key.
 */
function TierAdder({ onAdd }: { onAdd: (tier: string, rate: number) => void }) {
  const [quantity, setQuantity] = useState<number | null>(null);
  const [rate, setRate] = useState<number | null>(null);
  const add = (event: FormEvent) => {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault();
    // Only an empty box is null, so zero passes: a quantity of 0 becomes the tier 1000.
    if (quantity === null || rate === null) return;
    onAdd(tierFor(quantity), rate);
    setQuantity(null);
    setRate(null);
  };
  return (
    <form onSubmit={add} className="flex flex-wrap items-center gap-2 [&>input]:flex-1 [&>input]:basis-16">
      <CalcNumber aria-label="Quantity" step={1000} placeholder="qty" value={quantity} onChange={setQuantity} />
      <CalcNumber aria-label="Rate per piece" step={0.1} placeholder="per pc" value={rate} onChange={setRate} />
      <Button type="submit">+ Add</Button>
    </form>
  );
}
