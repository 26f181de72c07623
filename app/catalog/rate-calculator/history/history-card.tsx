/*
 * Draws one saved quote with its amounts and, folded away, its quotation text and breakdown. The
 * cost, the breakdown and the delete button depend on isAdminView from the shared calculator
 * state. Deleting runs through useBusy to history.remove, and a refusal comes back as a value that
 * the card shows below its figures. The saved text passes through cleanQuotationText once, so that
 * the box and the copy button give the same words.
 */
import { X } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import type { QuotationHistoryEntry } from '#app/catalog/rate-calculator/records.ts';
import { QuotationTextBox } from '#app/catalog/rate-calculator/results/quotation-copy.tsx';
import { BreakdownRows, Figures } from '#app/catalog/rate-calculator/results/result-card.tsx';
import { useCalculator } from '#app/catalog/rate-calculator/use-calculator.tsx';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Badge, type BadgeTone } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { copyText } from '#app/foundation/ui/copy-button.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { cleanQuotationText } from './quotation-text.ts';

/**
 * Keyed by calcType; a type that isn't here, such as calendar, gets amber.
 */
const TONES: Record<string, BadgeTone> = { forward: 'blue', reverse: 'violet' };

/** One saved quote. What it cost shows in the admin view only. */
export function HistoryCard({ entry }: { entry: QuotationHistoryEntry }) {
  const { isAdminView, history } = useCalculator();
  const { run, isBusy } = useBusy();
  const failure = useFailure();
  // An entry without input parameters leaves both undefined, and then the number's badge and the
  // copy fold are left out.
  const { quotationNumber, quotationText } = entry.inputParams ?? {};
  // On success there is nothing more to do here, since the list of entries belongs to history and
  // the tab draws from it.
  const remove = async () => {
    const refusal = await history.remove(entry.id);
    // The message names the quote by its number, or by its product when it has none.
    if (refusal) failure.tell(`Quotation ${quotationNumber ?? entry.product}`, refusal);
  };
  // The numbers are wrapped in Boolean because React draws a bare 0: without it, a quantity or
  // piece price of 0 would leave a stray "0" in the card instead of nothing.
  return (
    <article className="flex items-start gap-2 rounded-xl border border-slate-200 bg-white p-4">
      <div className="flex min-w-0 flex-1 flex-col gap-2">
        <div className="flex flex-wrap items-center gap-x-2 gap-y-1">
          <Badge tone={TONES[entry.calcType] ?? 'amber'}>{entry.calcType.toUpperCase()}</Badge>
          {quotationNumber && <Badge>{quotationNumber}</Badge>}
          <strong className="min-w-0 truncate text-slate-900">{entry.product || '—'}</strong>
          {entry.customer && <span className="min-w-0 break-words text-slate-600">Customer: {entry.customer}</span>}
          {entry.job && <span className="min-w-0 break-words text-slate-600">Job: {entry.job}</span>}
        </div>
        <div className="flex flex-wrap gap-x-4 gap-y-1 text-slate-600 tabular-nums">
          {Boolean(entry.qty) && (
            <span>
              Qty: <b className="text-slate-900">{entry.qty.toLocaleString()}</b>
            </span>
          )}
          {isAdminView && (
            <span>
              Cost: <b className="text-slate-900">{formatRupees(entry.subtotal)}</b>
            </span>
          )}
          <b className="text-emerald-700">Total: {formatRupees(entry.total)}</b>
          {Boolean(entry.perPiece) && <span>Per pc: {formatRupees(entry.perPiece)}</span>}
        </div>
        <p className="text-slate-500 text-xs">
          {formatDate(entry.createdAt, 'day month year time')}
          {Boolean(entry.multiplier) && ` · x${entry.multiplier}`}
        </p>
        {quotationText && (
          <Fold title="Copy quotation">
            <SavedQuotation savedText={quotationText} />
          </Fold>
        )}
        {isAdminView && (
          <Fold title="View breakdown">
            <Figures>
              <BreakdownRows breakdown={entry.breakdown} />
            </Figures>
          </Fold>
        )}
        {failure.text && <Notice tone="error">{failure.text}</Notice>}
      </div>
      {isAdminView && (
        <IconButton label="Delete" className="-mt-2 -mr-2" disabled={isBusy()} onClick={() => run('delete', remove)}>
          <X size={16} />
        </IconButton>
      )}
    </article>
  );
}

function SavedQuotation({ savedText }: { savedText: string }) {
  // Runs only once the fold is open, because Fold doesn't render its children before that.
  const text = cleanQuotationText(savedText);
  return (
    <div className="flex flex-col items-start gap-2">
      <Button small onClick={() => copyText(text)}>
        Copy Text
      </Button>
      <QuotationTextBox text={text} />
    </div>
  );
}

/** Draws its content when it is opened: a long history has hundreds of them. */
function Fold({ title, children }: { title: string; children: ReactNode }) {
  // Follows the details element and doesn't steer it: the browser opens and closes it, and
  // onToggle reports the new state. Closing takes the content out again, so state held inside it
  // starts afresh at the next opening.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <details onToggle={({ currentTarget }) => setIsOpen(currentTarget.open)}>
      <summary className="cursor-pointer py-1 font-medium text-slate-600 hover:text-slate-900 phone:py-3">
        {title}
      </summary>
      {isOpen && <div className="pt-2">{children}</div>}
    </details>
  );
}
