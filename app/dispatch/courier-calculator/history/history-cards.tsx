/*
 * Lists past calculations as cards for narrow screens. Which card is open is decided by the parent
 * through openId, and a card only reports that its button was pressed. An open card adds the full
 * rates below its summary.
 */
import { type CourierCalculation, paymentText } from '#app/dispatch/courier-calculator/records.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { AllRates } from './all-rates.tsx';
import { type HistoryListProps, productsText } from './history-texts.ts';

export function HistoryCards({ calculations, openId, onToggle }: HistoryListProps) {
  // The key sits on the Boundary because that is the outermost element of each round. Its note is
  // wrapped in a list item, as a list may hold nothing else directly.
  return (
    <ul className="flex flex-col gap-2">
      {calculations.map((calculation) => (
        <Boundary key={calculation.id} around={(note) => <li>{note}</li>}>
          <HistoryCard
            calculation={calculation}
            isOpen={calculation.id === openId}
            onToggle={() => onToggle(calculation.id)}
          />
        </Boundary>
      ))}
    </ul>
  );
}

type HistoryCardProps = { calculation: CourierCalculation; isOpen: boolean; onToggle: () => void };

function HistoryCard({ calculation, isOpen, onToggle }: HistoryCardProps) {
  const { pickupName, pickupPincode, deliveryPincode, createdAt, createdByName, rates } = calculation;
  // The first rate is taken as the cheapest without comparing, so this relies on the order in
  // which the rates come. With no rates it is undefined, and the card shows a dash and no courier.
  const [cheapest] = rates;
  // AllRates is rendered only while the card is open, so closed cards don't build their rates.
  return (
    <li className="flex flex-col gap-2 rounded-lg border border-slate-200 p-3">
      <div className="flex justify-between gap-3">
        <div className="min-w-0 break-words">
          <p className="font-semibold">
            {pickupName} → {deliveryPincode}
          </p>
          <p className="text-slate-500 text-xs">
            {formatDate(createdAt, 'short day month year time')}
            {createdByName && ` · ${createdByName}`}
          </p>
        </div>
        <div className="max-w-2/5 shrink-0 text-right">
          <strong className="tabular-nums">{cheapest ? formatMoney(cheapest.chargeAmount) : '—'}</strong>
          {cheapest && <p className="break-words text-slate-500 text-xs">{cheapest.carrierName}</p>}
        </div>
      </div>
      <p className="break-words text-slate-600 text-xs">
        {calculation.platformLabel} · {paymentText(calculation)} · {calculation.totalWeightKg} kg · pickup{' '}
        {pickupPincode}
      </p>
      <p className="break-words text-sm">{productsText(calculation)}</p>
      <Button small aria-expanded={isOpen} onClick={onToggle}>
        {isOpen ? 'Hide rates' : `All rates (${rates.length})`}
      </Button>
      {isOpen && <AllRates calculation={calculation} />}
    </li>
  );
}
