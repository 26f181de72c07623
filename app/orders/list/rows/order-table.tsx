/*
 * Lays out the table of orders: a header whose columns depend on the open tab and on the viewer's
 * rights, above rows that the caller passes in. It loads nothing and keeps no state. The header
 * and the rows are joined only by position, so both must make the same choices from the same view.
 */
import type { ReactNode } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import type { ListEnd } from '#app/foundation/ui/lists/use-growing-list.ts';
import { ITEM_COLUMNS } from './item-lines.tsx';
import type { OrderView } from './order-row.ts';

type OrderTableProps = {
  /**
   * The rows need the same view as the header: a row that left out a cell the header has would
   * push its later cells under the wrong headings.
   */
  view: OrderView;
  /**
   * These go straight into the `tbody`, so they have to be `tr` elements.
   */
  children: ReactNode;
  /**
   * The ref of the empty `div` below the table, which marks where the shown rows end.
   */
  end: ListEnd;
};

/**
 * The widths leave the most room to the items at 1280 px, and one line to the rest on wide screens. A column has room for
 * what mostly comes into it ("₹25,400.00", "12 days"): one that grows with a later row breaks the lines of all others anew.
 */
export function OrderTable({ view, children, end }: OrderTableProps) {
  // Eleven columns are there for everybody. The dispatch tab adds two, the first and the last, and
  // each of the two rights adds one: 15 at most.
  const { isDispatchTab, rights } = view;
  return (
    <div className="@container/table">
      <TableBox label="Orders">
        <table className={classNames(LOOK, isDispatchTab && 'last-two')}>
          <thead>
            <tr>
              {isDispatchTab && (
                <th className="w-7">
                  <span className="sr-only">Selected</span>
                </th>
              )}
              <th className="w-14 @min-[85rem]/table:w-20">Date</th>
              <th className="w-16">Age</th>
              <th className="w-17 @min-[85rem]/table:w-24">Order No</th>
              <th className="w-[8%] @min-[85rem]/table:w-[14%]">Customer</th>
              <th className="w-12 @min-[85rem]/table:w-22">Phone</th>
              <th className="w-15 @min-[85rem]/table:w-28">Agent</th>
              <th>
                <span className={ITEM_COLUMNS}>
                  <span className="wrap-normal row-span-2 self-end">Product Category &amp; Details</span>
                  <span className="text-right">Amt</span>
                  <span className="text-right">Stage</span>
                </span>
              </th>
              <th className="amount w-19.5 @min-[85rem]/table:w-22">Total</th>
              <th className="amount w-19.5 @min-[85rem]/table:w-22">Paid</th>
              <th className="amount w-19.5 @min-[85rem]/table:w-22">Balance</th>
              {rights.seesMargins && <th className="amount w-12 @min-[85rem]/table:w-16">Margin</th>}
              {rights.seesCommissions && <th className="amount w-19.5 tracking-tighter">Commission</th>}
              <th className={isDispatchTab ? 'w-38' : 'w-45'}>Actions</th>
              {isDispatchTab && <th className="w-11">Ready</th>}
            </tr>
          </thead>
          <tbody>{children}</tbody>
        </table>
        <div ref={end} />
      </TableBox>
    </div>
  );
}

/**
 * The child selectors stop at this table's own cells, so that a table or list inside a cell keeps
 * its look. `amount` therefore has to stand on the cell itself, and `status-pill` directly inside
 * a `td`.
 */
const LOOK = classNames(
  'data-table text-xs',
  '[&>*>tr>*]:px-1 [&>*>tr>:first-child]:pl-2 [&>*>tr>:last-child]:pr-2',
  '[&>thead>tr>*]:align-bottom [&>thead>tr>*]:text-[11px] [&>tbody>tr>*]:align-top',
  '[&>tbody>tr>.amount]:whitespace-nowrap [&>tbody>tr:last-child>*]:border-b-0',
  '[&>tbody>tr>td>.status-pill]:px-1.5 [&>tbody>tr>td>.status-pill]:text-[11px]',
);
