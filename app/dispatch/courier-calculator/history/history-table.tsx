/*
 * Lists past calculations as a table for wide screens, with a row for each and a button that
 * unfolds all its rates. The parent holds the open id, so rows keep no state of their own.
 * Unfolded rates and a Boundary's note both go into a row that spans the whole table.
 */
import type { ReactNode } from 'react';
import { type CourierCalculation, paymentText } from '#app/dispatch/courier-calculator/records.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { AllRates } from './all-rates.tsx';
import { type HistoryListProps, productsText } from './history-texts.ts';

/**
 * Heads in the order of the cells in HistoryRow, so a new column needs a change in both places.
 * The column of the button isn't among them; its head is added separately.
 */
const COLUMNS = ['Date', 'By', 'Platform', 'Route', 'Payment', 'Weight', 'Products', 'Cheapest charge'];

export function HistoryTable({ calculations, openId, onToggle }: HistoryListProps) {
  // A table body may hold only rows, which is why a Boundary's note is wrapped in a WideRow.
  return (
    <TableBox label="Rate calculations">
      <table className="data-table">
        <thead>
          <tr>
            {COLUMNS.map((column) => (
              <th key={column}>{column}</th>
            ))}
            <th aria-label="Rates" />
          </tr>
        </thead>
        <tbody>
          {calculations.map((calculation) => (
            <Boundary key={calculation.id} around={(note) => <WideRow>{note}</WideRow>}>
              <HistoryRow
                calculation={calculation}
                isOpen={calculation.id === openId}
                onToggle={() => onToggle(calculation.id)}
              />
            </Boundary>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}

type HistoryRowProps = { calculation: CourierCalculation; isOpen: boolean; onToggle: () => void };

function HistoryRow({ calculation, isOpen, onToggle }: HistoryRowProps) {
  const { pickupName, pickupPincode, deliveryPincode, createdAt, createdByName, rates } = calculation;
  // Takes the first rate without comparing, so the "Cheapest charge" column is right only if the
  // rates come cheapest first.
  const [cheapest] = rates;
  // A fragment, because an open calculation gives two rows side by side in the table body.
  return (
    <>
      <tr>
        <td className="min-w-28">{formatDate(createdAt, 'short day month year time')}</td>
        <td>{createdByName || '—'}</td>
        <td>{calculation.platformLabel}</td>
        <td>
          {pickupName} ({pickupPincode}) → {deliveryPincode}
        </td>
        <td>{paymentText(calculation)}</td>
        <td className="whitespace-nowrap tabular-nums">{calculation.totalWeightKg} kg</td>
        <td>{productsText(calculation)}</td>
        <td>{cheapest ? `${formatMoney(cheapest.chargeAmount)} (${cheapest.carrierName})` : '—'}</td>
        <td>
          <Button small className="whitespace-nowrap" aria-expanded={isOpen} onClick={onToggle}>
            {isOpen ? 'Hide' : 'All rates'}
          </Button>
        </td>
      </tr>
      {isOpen && (
        <WideRow>
          <AllRates calculation={calculation} />
        </WideRow>
      )}
    </>
  );
}

function WideRow({ children }: { children: ReactNode }) {
  // The one more is for the button's column: 8 heads and the button make a span of 9.
  return (
    <tr>
      <td colSpan={COLUMNS.length + 1} className="bg-slate-50">
        {children}
      </td>
    </tr>
  );
}
