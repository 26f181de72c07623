/*
 * Shows three tables over the same two orders: a full one that becomes cards on phones, a wide one
 * that keeps its last two columns in sight, and a short one with compact cards. The classes on
 * each table element choose between these layouts, and classes such as amount, name and
 * mobile-wide mark single cells. The page number is the only state, shared by the two paging lines
 * under the first table. The buttons in the rows have no handlers; they are there for their looks
 * and the room they take.
 */
import { MoreVertical } from 'lucide-react';
import { useState } from 'react';
import { ProductDetails } from '#app/business/orders/product-details.tsx';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { PagingLine } from '#app/foundation/ui/lists/paging-line.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { Section } from './section.tsx';

/**
 * These rows feed all three tables, with no as the row key, so it must stay unique. The totals
 * pair a whole amount with a fraction, and the names a short one with a long one. The first
 * table's foot has the sum written out, 18500 + 4200.5 = 22700.5, so a changed total must be
 * changed there too.
 */
const ORDERS = [
  { no: 'QV-1042', customer: 'Sharma Sweets', day: '2026-03-07', total: 18500, status: 'Printing' },
  { no: 'QV-1041', customer: 'Lotus Dental Care and Orthodontics', day: '2026-03-06', total: 4200.5, status: 'Ready' },
];

/**
 * Head and body of the wide table both map over this list, which keeps their cells in step. With
 * two columns before the days and two after, it comes to eleven. The days only add width: each
 * repeats the order's total.
 */
const WEEKDAYS = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'];

/**
 * Cells must add up to the head's columns. The first table has nine, and its foot spans 5 + 1 + 3,
 * which puts the sum under Total, the sixth; a column added before Total needs a wider first span.
 * In the wide table the name cell holds one long address instead of the customer, since text
 * without spaces is the hard case for wrapping. The short table prints its money with "none" for
 * the decimals and a balance of 0.
 */
export function Tables() {
  // Counted from 1. Both paging lines read and set it, so a step in one moves the other as well.
  // With 1284 entries at 50 a page, 25 pages hold 1250 and the last 34 need one more, hence the 26
  // in the text between. That 26 and the "1,284 entries" are written out, so they must follow a
  // changed total or page size. The tables don't read the page and keep their two rows.
  const [page, setPage] = useState(1);
  return (
    <>
      <Section title="Table, cards on phones">
        <TableBox label="Orders">
          <table className="data-table mobile-stack">
            <thead>
              <tr>
                <th>#</th>
                <th>Order</th>
                <th>Customer</th>
                <th>Status</th>
                <th>Date</th>
                <th className="amount">Total</th>
                <th>Items</th>
                <th>Actions</th>
                <th aria-label="More" />
              </tr>
            </thead>
            <tbody>
              {ORDERS.map((order, index) => (
                <tr key={order.no}>
                  <td>{index + 1}</td>
                  <td>{order.no}</td>
                  <td>{order.customer}</td>
                  <td>
                    <Badge tone="blue">{order.status}</Badge>
                  </td>
                  <td>{formatDate(order.day, 'day month year')}</td>
                  <td className="amount">{formatMoney(order.total)}</td>
                  <td className="mobile-wide">
                    <ProductDetails item={{ categoryName: 'Boxes', productName: 'Sweet box', quantity: 1500 }} />
                  </td>
                  <td>
                    <div className="flex justify-end gap-2">
                      <Button small>Edit</Button>
                      <Button small>Payments</Button>
                    </div>
                  </td>
                  <td>
                    <IconButton label="More">
                      <MoreVertical className="size-4" aria-hidden />
                    </IconButton>
                  </td>
                </tr>
              ))}
            </tbody>
            <tfoot>
              <tr>
                <td colSpan={5}>Total</td>
                <td className="amount">{formatMoney(22700.5)}</td>
                <td colSpan={3} />
              </tr>
            </tfoot>
          </table>
        </TableBox>
        <PagingLine page={page} pageSize={50} total={1284} onPage={setPage} />
        <PagingLine page={page} pageSize={50} total={1284} onPage={setPage} between={`Page ${page} of 26`}>
          1,284 entries
        </PagingLine>
      </Section>

      <Section title="Wide table: its last two columns stay in sight, a long name wraps">
        <TableBox label="Shipments">
          <table className="data-table last-two">
            <thead>
              <tr>
                <th>Order</th>
                <th>Customer</th>
                {WEEKDAYS.map((day) => (
                  <th key={day} className="amount">
                    {day}
                  </th>
                ))}
                <th>Files</th>
                <th>Action</th>
              </tr>
            </thead>
            <tbody>
              {ORDERS.map((order) => (
                <tr key={order.no}>
                  <td className="whitespace-nowrap">{order.no}</td>
                  <td className="name">purchase.department@lotusdentalcareandorthodontics.example</td>
                  {WEEKDAYS.map((day) => (
                    <td key={day} className="amount">
                      {formatMoney(order.total)}
                    </td>
                  ))}
                  <td>
                    <Button small>Upload</Button>
                  </td>
                  <td>
                    <Button small>Send</Button>
                  </td>
                </tr>
              ))}
            </tbody>
          </table>
        </TableBox>
      </Section>

      <Section title="Table, compact cards on phones">
        <TableBox label="Balances">
          <table className="data-table mobile-stack mobile-stack-grid">
            <thead>
              <tr>
                <th>Order</th>
                <th>Date</th>
                <th>Status</th>
                <th className="amount">Total</th>
                <th className="amount">Balance</th>
              </tr>
            </thead>
            <tbody>
              {ORDERS.map((order) => (
                <tr key={order.no}>
                  <td>{order.no}</td>
                  <td>{formatDate(order.day)}</td>
                  <td>
                    <Badge>{order.status}</Badge>
                  </td>
                  <td className="amount">{formatMoney(order.total, 'none')}</td>
                  <td className="amount">{formatMoney(0, 'none')}</td>
                </tr>
              ))}
            </tbody>
          </table>
        </TableBox>
      </Section>
    </>
  );
}
