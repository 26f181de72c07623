/*
 * Lists the months as cards, with the spend boxes, totals, returns and buttons of each. The list
 * passes `adReturns` and `onShowContacts` on unchanged, and a card keeps nothing typed itself: its
 * boxes and its save button both work through `adReturns`.
 */
import { readAmount } from '#app/foundation/service/read-fields.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { SPEND_BOXES } from './ad-spend.ts';
import { ConversionBadge, type MonthProps, type MonthsProps, rupees, SaveSpend, SpendBox } from './month-parts.tsx';

/** The months in the phone's app. */
export function MonthCards({ months, ...rest }: MonthsProps) {
  // The key is the month's own, so a card stays with its month when the list is read anew or
  // changes its order.
  return (
    <ul className="flex flex-col gap-3">
      {months.map((month) => (
        <MonthCard key={month.monthKey} month={month} {...rest} />
      ))}
    </ul>
  );
}

function MonthCard({ month, adReturns, onShowContacts }: MonthProps) {
  // Asks about the saving of this card's month, not of the whole list.
  const card = useRestWhileSending<HTMLLIElement>(adReturns.spendOf(month).isSaving);
  // Each of these may be missing and is then left out. The checks below compare with null, so a
  // ratio of 0 would still be shown; if all three are missing, the paragraph is empty and its
  // class hides it.
  const { roiVsSaleX, roiVsProfitX, costPerConversion } = month;
  // The visible label is hidden from screen readers because the box carries its own, with the
  // month in it; otherwise it would be read twice. The contacts button is disabled at 0 or a
  // missing count, when there is nobody to list.
  return (
    <li ref={card} className="flex flex-col gap-2 rounded-xl border border-slate-200 bg-white p-3">
      <h3 className="flex items-center justify-between gap-2 font-semibold">
        {month.label} <ConversionBadge month={month} />
      </h3>
      <div className="grid grid-cols-2 gap-2">
        {SPEND_BOXES.map(({ name, label }) => (
          <div key={name} className="flex min-w-0 flex-col gap-1">
            <span aria-hidden className="font-medium text-slate-700 text-xs">
              {label}
            </span>
            <SpendBox month={month} adReturns={adReturns} name={name} label={label} />
          </div>
        ))}
      </div>
      <p className="flex flex-wrap gap-x-3 text-slate-600">
        <span>Total Spend {rupees(month.totalSpend)}</span>
        <span>Sale {rupees(month.totalSale)}</span>
        <span>Profit {rupees(month.totalProfit)}</span>
      </p>
      <p className="flex flex-wrap gap-x-3 font-medium text-green-800 empty:hidden">
        {readAmount(roiVsSaleX) !== null && <span>{roiVsSaleX}x vs sale</span>}
        {readAmount(roiVsProfitX) !== null && <span>{roiVsProfitX}x vs profit</span>}
        {readAmount(costPerConversion) !== null && (
          <span className="font-normal text-slate-500">{rupees(costPerConversion)}/conversion</span>
        )}
      </p>
      <div className="grid grid-cols-2 gap-2">
        <Button boxes="unused" small disabled={!month.contactsCreated} onClick={() => onShowContacts(month)}>
          {formatNumber(month.contactsCreated)} contacts
        </Button>
        <SaveSpend month={month} adReturns={adReturns} />
      </div>
    </li>
  );
}
