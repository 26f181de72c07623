/*
 * Shows one of four things, by the `loyalty` it is given: nothing, a waiting line, the balance
 * alone, or the balance with a box to redeem from it. It works out no amounts: the typed text goes
 * up through `onChange`, and what it is worth comes back as `redemption`.
 */
import { Star } from 'lucide-react';
import { useId } from 'react';
import { formatNumber } from '#app/foundation/text/money.ts';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import type { Loyalty } from './use-loyalty.ts';

type LoyaltyStripProps = {
  loyalty: Loyalty;
  /** As typed. */
  redeemedPoints: string;
  onChange: (redeemedPoints: string) => void;
};

/** Lets a picked customer pay with loyalty points. */
export function LoyaltyStrip({ loyalty, redeemedPoints, onChange }: LoyaltyStripProps) {
  const boxId = useId();
  // `redemption` is already held to `max`, the typed text is not: with a `max` of 300, a typed
  // 1000 stays in the box while ₹300 off is shown.
  const { isChecking, points, max, redemption, capPct } = loyalty;
  // Null means that the balance isn't known; 0 is a known balance and still shows.
  if (!isChecking && points === null) return null;
  return (
    <div className="flex min-h-13 flex-wrap items-center gap-x-3 gap-y-2 rounded-lg border border-amber-200 bg-amber-50 px-3 py-2 text-amber-900">
      <Star className="size-4" aria-hidden />
      {isChecking ? (
        <span role="status">Checking loyalty points…</span>
      ) : (
        <>
          <strong role="status">{formatNumber(points)} loyalty points available</strong>
          {max > 0 ? (
            <>
              <label htmlFor={boxId}>Redeem:</label>
              <NumberInput
                id={boxId}
                className="field-box w-24"
                placeholder="0"
                value={redeemedPoints}
                onChange={(_, typed) => onChange(typed)}
              />
              <Button small onClick={() => onChange(String(max))}>
                Max ({max})
              </Button>
              <span>pts = ₹{formatNumber(redemption)} off</span>
            </>
          ) : (
            <span>Not redeemable yet — add product lines first (cap is {capPct}% of order value)</span>
          )}
        </>
      )}
    </div>
  );
}
