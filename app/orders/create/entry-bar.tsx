/*
 * Sums up the order under the form and leads to what is unfinished. Problems are first reduced to
 * one per box; that list then feeds the links on wide screens and the single count on narrow ones,
 * and both move the focus to a box. The amount is the lines' total less the redemption, worked out
 * anew on each render. Open problems don't disable the submit button, only isWaiting does.
 */
import { Plus } from 'lucide-react';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { FormBar } from '#app/foundation/ui/forms/form-bar.tsx';
import { findEntries, findEntry } from '#app/foundation/ui/forms/use-next-box.ts';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import { LeaveButton } from '#app/orders/change-form/leave-button.tsx';
import { type OrderEntryLine, orderTotal } from './lines/order-line.ts';
import type { OrderProblem } from './sending/order-problems.ts';

type EntryBarProps = {
  lines: readonly OrderEntryLine[];
  /** Rupees that loyalty points pay. */
  redemption: number;
  problems: readonly OrderProblem[];
  /** The lines are being priced, or what they are checked by is on its way. */
  isWaiting: boolean;
};

/** Stays in sight: what the order comes to, what is still to do, and the way out. */
export function EntryBar({ lines, redemption, problems, isWaiting }: EntryBarProps) {
  const todos = [...new Map(problems.map((problem) => [problem.entry, problem])).values()];
  return (
    <FormBar>
      <p className="min-w-0 flex-1 text-slate-600 text-xs phone:hidden" title="Enter goes on to the next of them">
        {todos.length > 0
          ? 'Still to fill in:'
          : 'All filled in. Shift + Enter adds an item, Ctrl + Enter creates the order.'}{' '}
        {todos.map(({ entry, todo }) => (
          <LinkButton key={entry} className="mr-2" onClick={() => findEntry(entry)?.focus()}>
            {todo}
          </LinkButton>
        ))}
      </p>
      <div className="flex flex-col desk:items-end phone:mr-auto">
        <strong className="text-lg/6 tabular-nums">{formatMoney(orderTotal(lines) - redemption)}</strong>
        {redemption > 0 && (
          <span className="text-slate-500 text-xs">after {formatNumber(redemption)} loyalty points</span>
        )}
        {todos.length > 0 && (
          <LinkButton
            className="min-h-6! text-xs desk:hidden"
            onClick={() => findEntries(todos.map(({ entry }) => entry))[0]?.focus()}
          >
            {todos.length} to fill in
          </LinkButton>
        )}
      </div>
      <LeaveButton>Cancel</LeaveButton>
      <Button type="submit" tone="primary" busyText="Create Order" disabled={isWaiting}>
        <Plus className="size-4" aria-hidden /> Create Order
      </Button>
    </FormBar>
  );
}
