import type { DeskList } from '#app/accounts/desk/use-desk-list.ts';
import { sumMoney } from '#app/accounts/records/sum-money.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { checkRows } from '#app/foundation/ui/decide-row.ts';
import { askQuestion } from '#app/foundation/ui/message-box.ts';
import { VENDOR_STATEMENT_TYPES, type VendorStatementEntry } from './records.ts';
import type { SheetStatementGroup } from './sheet-groups.ts';

export type MarkPaid = ReturnType<typeof useMarkPaid>;

/** Marks vendors' work as paid, after a question. Nothing is said of a refusal: the reload shows what is still owed. */
export function useMarkPaid({ change, reload, reloadIfOld }: DeskList<VendorStatementEntry>) {
  const { run, isBusy } = useBusy();

  const mark = async (entries: readonly VendorStatementEntry[]) => {
    if (!(await checkRows(entries, { reloadIfOld }, restsOn, nameOf, idOf)).stand) return;
    for (const entry of entries) {
      const { id, type } = entry;
      const path = `/accounts/vendor-statements/${VENDOR_STATEMENT_TYPES[type].path}/${encodeURIComponent(id)}/paid`;
      const answer = await sendChoice(path, {
        on401: 'refuse',
        wasDone: async () => (await reload()).data?.some((row) => row.isPaid && idOf(row) === idOf(entry)),
      });
      // Out of reach, which the problem bar tells. What was sent may be done all the same.
      if (!answer.ok && answer.status === null) return answer.isLost ? reload() : undefined;
      if (answer.ok) {
        change((rows) =>
          asList(rows).map((row) => (row.id === id && row.type === type ? { ...row, isPaid: true } : row)),
        );
      }
    }
    await reload();
  };

  return {
    isEntryBusy: ({ id }: VendorStatementEntry) => isBusy(`entry ${id}`),
    isSheetBusy: ({ sheetNo }: SheetStatementGroup) => isBusy(`sheet ${sheetNo}`),

    markEntry: (entry: VendorStatementEntry) =>
      run(`entry ${entry.id}`, async () => {
        if (await askQuestion(`Mark ₹${entry.cost} to ${entry.vendorName} as PAID?`)) await mark([entry]);
      }),

    /** Only the work that is shown: a filter may hide some of the sheet's. */
    markSheet: ({ sheetNo, entries }: SheetStatementGroup) =>
      run(`sheet ${sheetNo}`, async () => {
        const unpaid = entries.filter(({ isPaid }) => !isPaid);
        const sum = formatMoney(sumMoney(unpaid.map(({ cost }) => cost)));
        if (await askQuestion(`Mark Sheet ${sheetNo} (${sum}) as PAID?`)) await mark(unpaid);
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
