/*
 * Draws one table row per month: spend boxes that can be typed in, followed by figures that are
 * only shown. What is typed does not live here; the boxes and the save button read and change it
 * through the shared `adReturns`, so the row keeps no state of its own. A press on the contact
 * count hands the month up through `onShowContacts`. Figures that `readAmount` gives back as null
 * stand as a dash, so that a missing ratio isn't taken for zero.
 */
import { readAmount } from '#app/foundation/service/read-fields.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { SPEND_BOXES } from './ad-spend.ts';
import { ConversionBadge, type MonthProps, type MonthsProps, rupees, SaveSpend, SpendBox } from './month-parts.tsx';

/**
 * What is left in `rest` goes unchanged to each row, so a prop added to both prop types reaches
 * the rows without a change here.
 */
export function MonthTable({ months, ...rest }: MonthsProps) {
  return (
    <TableBox label="Ad spend and returns by month">
      <table className="data-table mobile-stack [&_td]:whitespace-nowrap [&_tr>*]:px-1.5!">
        <thead>
          <tr>
            <th>Month</th>
            <th>Meta Ad Spend</th>
            <th>AiSensy Spend</th>
            <th className="amount">Total Spend</th>
            <th className="amount">Contacts Created</th>
            <th className="amount">Converted</th>
            <th>Conversion %</th>
            <th className="amount">Total Sale</th>
            <th className="amount">Total Profit</th>
            <th className="amount">Spend vs Sale</th>
            <th className="amount">Spend vs Profit</th>
            <th className="amount">Cost / Conversion</th>
            <th />
          </tr>
        </thead>
        <tbody>
          {months.map((month) => (
            <MonthRow key={month.monthKey} month={month} {...rest} />
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}

/**
 * The spend cells come from `SPEND_BOXES` while the table head is written out by hand, so the
 * order and number of boxes must match the two spend headings, or the figures after them slide
 * under the wrong heading. The contact count can't be pressed while it is zero or missing, as
 * there would be no contacts to show.
 */
function MonthRow({ month, adReturns, onShowContacts }: MonthProps) {
  // The whole row is tied to the saving state of its own month, so a save in one month leaves the
  // other rows usable.
  const row = useRestWhileSending<HTMLTableRowElement>(adReturns.spendOf(month).isSaving);
  return (
    <tr ref={row}>
      <td className="font-medium">
        <span className="whitespace-normal">{month.label}</span>
      </td>
      {SPEND_BOXES.map(({ name, label }) => (
        <td key={name} className="min-w-20">
          <SpendBox month={month} adReturns={adReturns} name={name} label={label} />
        </td>
      ))}
      <td className="amount">{rupees(month.totalSpend)}</td>
      <td className="amount">
        <button
          type="button"
          title="View the contacts behind this number"
          disabled={!month.contactsCreated}
          onClick={() => onShowContacts(month)}
          className="min-h-8 font-medium text-sky-800 hover:underline disabled:text-slate-500 phone:min-h-11"
        >
          {formatNumber(month.contactsCreated)}
        </button>
      </td>
      <td className="amount">{formatNumber(month.convertedCustomers)}</td>
      <td>
        <ConversionBadge month={month} />
      </td>
      <td className="amount">{rupees(month.totalSale)}</td>
      <td className="amount">{rupees(month.totalProfit)}</td>
      <td className="amount">{times(month.roiVsSaleX)}</td>
      <td className="amount">{times(month.roiVsProfitX)}</td>
      <td className="amount">{readAmount(month.costPerConversion) === null ? '—' : rupees(month.costPerConversion)}</td>
      <td>
        <SaveSpend month={month} adReturns={adReturns} />
      </td>
    </tr>
  );
}

/**
 * The multiple is printed as it came, without rounding: 2.5 gives "2.5x" and 0 gives "0x", as long
 * as `readAmount` reads them as numbers, while null gives the dash.
 */
function times(multiple: number | null): string {
  return readAmount(multiple) === null ? '—' : `${multiple}x`;
}
