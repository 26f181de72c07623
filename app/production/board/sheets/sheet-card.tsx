/*
 * Draws one print sheet as a folding card: number, badges and key figures in the summary, with
 * controls and content handed in by the caller. The card doesn't know by itself whether it is
 * open. It compares its id with the shared open id and reports a toggle upwards, so opening one
 * card closes another.
 */
import { Clock } from 'lucide-react';
import type { ReactNode } from 'react';
import { codeText } from '#app/business/orders/vocabularies.ts';
import { type PrintSheet, sheetNoText } from '#app/business/production/sheets.ts';
import { SHEET_STATUSES, sheetSidesLabel } from '#app/business/production/vocabularies.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge, CodeBadge } from '#app/foundation/ui/badge.tsx';
import { FoldingCard } from '#app/foundation/ui/lists/folding-card.tsx';
import type { RowMark } from '#app/foundation/ui/presses/use-decided-rows.ts';
import { inchText } from './sheet-texts.ts';

/** Which sheet of the tab is open; one at most. */
export type OpenSheet = { id: string | null; toggle: (id: string) => void };

/**
 * Whatever differs between the lists that use the card comes in as ready text or nodes.
 */
type SheetCardProps = {
  sheet: PrintSheet;
  /**
   * Comes from the list's row handling and goes to the folding card untouched.
   */
  mark: RowMark;
  /**
   * Shared by the cards; a card of its own state could not close its neighbours.
   */
  openSheet: OpenSheet;
  /** How full it is. */
  filled: string;
  /**
   * Given to the folding card apart from the summary and from the content.
   */
  controls: ReactNode;
  /** What the open card shows. */
  children: ReactNode;
};

/** A print sheet in a few words. */
export function SheetCard({ sheet, mark, openSheet, filled, controls, children }: SheetCardProps) {
  // actualPrintedQuantity is null until there is a count, and only null hides it: 0 is written as
  // "Actual 0". The planned quantity is shown either way.
  const { id, sheetNo, gsm, quality, sizeInches, quantity, actualPrintedQuantity, printing, status, createdAt } = sheet;
  const sides = sheetSidesLabel(printing);
  // Decides on the AUTO badge and on the creation time, which also needs createdAt to be filled.
  const isAuto = sheet.createdBySource === 'AUTO';
  return (
    <FoldingCard
      mark={mark}
      isOpen={id === openSheet.id}
      onToggle={() => openSheet.toggle(id)}
      summary={
        <span className="flex min-w-0 flex-1 flex-col gap-1">
          <span className="flex flex-wrap items-center gap-x-2 gap-y-1">
            <strong className="break-all font-bold text-slate-900">Sheet No: {sheetNoText(sheetNo)}</strong>
            {isAuto && <Badge tone="violet">AUTO</Badge>}
            <CodeBadge code={status} table={SHEET_STATUSES} />
            <Badge tone={sides.tone}>{sides.label}</Badge>
          </span>
          <span className="text-slate-600">
            {formatNumber(gsm)} GSM · {codeText(quality)} · {inchText(sizeInches)} · Qty {formatNumber(quantity)}
            {actualPrintedQuantity !== null && ` · Actual ${formatNumber(actualPrintedQuantity)}`}
          </span>
          <span className="flex flex-wrap items-center gap-x-3 text-slate-500 text-xs">
            <span>{filled}</span>
            {isAuto && createdAt && (
              <span className="inline-flex items-center gap-1">
                <Clock className="size-3.5" aria-hidden /> Created: {formatDate(createdAt, 'day month year time')}
              </span>
            )}
          </span>
        </span>
      }
      controls={controls}
    >
      {children}
    </FoldingCard>
  );
}
