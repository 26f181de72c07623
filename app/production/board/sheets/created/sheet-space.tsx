/*
 * Shows the used and total area of a sheet as text, with a percentage and a coloured bar. Text and
 * bar share one percentage, but only the bar's width is limited.
 */
import type { PrintSheet } from '#app/business/production/sheets.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { usedPercentage } from '#app/production/board/sheets/placing/placing.ts';

/** How much of a sheet's paper is taken. */
export function SheetSpace({ sheet }: { sheet: PrintSheet }) {
  // At 70 the bar is still cyan, at 71 yellow and at 91 red. At 120 the text reads 120% while the
  // bar stops at 100%, and a negative value gives a bar of no width.
  const used = usedPercentage(sheet);
  return (
    <div className="flex flex-col gap-1">
      <p className="flex justify-between gap-3 text-slate-600 text-xs tabular-nums">
        <span>
          Space: {sheet.usedAreaSqInches.toFixed(1)} / {formatNumber(sheet.areaSqInches)} sq in
        </span>
        <span>{used}%</span>
      </p>
      <div className="h-2 overflow-clip rounded-full bg-slate-100">
        <div
          className={classNames('h-full', used > 90 ? 'bg-red-500' : used > 70 ? 'bg-yellow-400' : 'bg-cyan-500')}
          style={{ width: `${Math.max(0, Math.min(100, used))}%` }}
        />
      </div>
    </div>
  );
}
