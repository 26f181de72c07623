/*
 * Draws the table of posted rows: what was matched, the receipt's amount and date, and who posted
 * it. `RowList` hands over the rows to show and `RowTable` calls the inner function for each of
 * them, so this part only says what stands in the cells. It changes nothing at the service.
 */
import { emptyText } from './rows/empty-text.ts';
import { Journey } from './rows/journey.tsx';
import { RowList } from './rows/row-list.tsx';
import { RowTable } from './rows/row-table.tsx';
import type { Rows } from './rows/use-rows.ts';
import { amountText, dateText, orderNumberText } from './texts.ts';

/** The rows whose receipts stand on their orders. */
export function PostedTab({ rows, search }: { rows: Rows; search: string }) {
  // `columns` must equal the number of headings, 7 here. Order, payment and poster are read with
  // `?.`, so a row that lacks one of them still gets its line.
  return (
    <RowList rows={rows}>
      {(shown) => (
        <RowTable
          columns={7}
          rows={shown}
          emptyText={emptyText(search, 'No receipts posted yet')}
          headings={
            <>
              <th>AWB</th>
              <th>Order</th>
              <th>Customer</th>
              <th>Pickup / Delivered</th>
              <th className="amount">Receipt Amount</th>
              <th>Posted</th>
              <th>By</th>
            </>
          }
        >
          {(row) => (
            <tr>
              <td className="font-medium">{row.awbNumber}</td>
              <td className="whitespace-nowrap">{orderNumberText(row.matchedOrder)}</td>
              <td className="name">{row.matchedOrder?.customer?.businessName}</td>
              <td>
                <Journey row={row} />
              </td>
              <td className="amount font-medium text-green-700">{amountText(row.postedPayment?.amount)}</td>
              <td className="whitespace-nowrap">{dateText(row.postedPayment?.paymentDate)}</td>
              <td>{row.postedBy?.fullName || '—'}</td>
            </tr>
          )}
        </RowTable>
      )}
    </RowList>
  );
}
