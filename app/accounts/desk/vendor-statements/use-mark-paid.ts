import type { DeskList } from '#app/accounts/desk/use-desk-list.ts';
import { sumMoney } from '#app/accounts/records/sum-money.ts';
import type { FailedAnswer } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { checkRows } from '#app/foundation/ui/forms/decide-row.ts';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { watchPage } from '#app/foundation/ui/messages/show-failure.ts';
import { VENDOR_STATEMENT_TYPES, type VendorStatementEntry } from './records.ts';
import type { SheetStatementGroup } from './sheet-groups.ts';

export type MarkPaid = ReturnType<typeof useMarkPaid>;

/**
 * Marks vendors' work as paid, after a question. The reload shows what is still owed, so that a refusal is told only to
 * whoever has gone on.
 */
export function useMarkPaid({ change, reload, reloadIfOld }: DeskList<VendorStatementEntry>) {
  const { run, isBusy } = useLongRuns('vendor statements');

  const mark = async (title: string, question: string, entries: readonly VendorStatementEntry[]) => {
    if (!(await askQuestion(question))) return;
    const tellIfGone = watchPage(title);
    let failure: FailedAnswer | null = null;
    if (!(await checkRows(entries, { reloadIfOld }, restsOn, nameOf, idOf)).stand) return;
    for (const entry of entries) {
      const { id, type } = entry;
      const path = `/accounts/vendor-statements/${VENDOR_STATEMENT_TYPES[type].path}/${encodeURIComponent(id)}/paid`;
      const answer = await sendChoice(path, {
        on401: 'refuse',
        wasDone: async () => (await reload()).data?.some((row) => row.isPaid && idOf(row) === idOf(entry)),
      });
      if (answer.ok) {
        change((rows) =>
          asList(rows).map((row) => (row.id === id && row.type === type ? { ...row, isPaid: true } : row)),
        );
      } else {
        failure = answer;
        // Out of reach, which the problem bar tells.
        if (answer.status === null) break;
      }
    }
    tellIfGone(failure);
    // What was sent may be done all the same.
    await reload();
  };

  return {
    isEntryBusy: ({ id }: VendorStatementEntry) => isBusy(`entry ${id}`),
    isSheetBusy: ({ sheetNo }: SheetStatementGroup) => isBusy(`sheet ${sheetNo}`),

    markEntry: (entry: VendorStatementEntry) =>
      run(`entry ${entry.id}`, () =>
        mark(`Payment to ${entry.vendorName}`, `Mark ₹${entry.cost} to ${entry.vendorName} as PAID?`, [entry]),
      ),

    /** Only the work that is shown: a filter may hide some of the sheet's. */
    markSheet: ({ sheetNo, entries }: SheetStatementGroup) =>
      run(`sheet ${sheetNo}`, () => {
        const unpaid = entries.filter(({ isPaid }) => !isPaid);
        const sum = formatMoney(sumMoney(unpaid.map(({ cost }) => cost)));
        return mark(`Payment for Sheet ${sheetNo}`, `Mark Sheet ${sheetNo} (${sum}) as PAID?`, unpaid);
      }),
  };
}

/** Both kinds of work count their ids from the start. */
function idOf({ type, id }: VendorStatementEntry): string {
  return `${type} ${id}`;
}

function nameOf({ sheetNo, orderNo, description }: VendorStatementEntry): string {
  return sheetNo ? `Sheet ${sheetNo}` : [orderNo, description].filter(Boolean).join(', ');
}

function restsOn({ vendorName, cost, isPaid }: VendorStatementEntry) {
  return { Vendor: vendorName, Cost: formatMoney(cost), Paid: isPaid };
}
