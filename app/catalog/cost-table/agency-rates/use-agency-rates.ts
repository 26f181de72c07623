/*
 * Loads the table and holds the actions that add and remove its rows and columns; the figures in
 * the cells are saved elsewhere and only read again through here. Each action runs under a key of
 * useLongRuns, asks first if it removes something or adds in bulk, sends its request, and then
 * reads the table again whether or not the service agreed. The components get the load and the
 * actions as one object.
 */
import { useCallback } from 'react';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { readPlain } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { listIn, useSendNew } from '#app/foundation/service/use-send-new.ts';
import { asList, asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { watchPage } from '#app/foundation/ui/messages/show-failure.ts';
import type { AgencyRateColumn, AgencyRateRow, AgencyRatesTable } from './records.ts';

/**
 * Read as it stands for the table, and the base of the paths for products and columns below.
 */
const PATH = '/cost-table/agency-rates';

const ADD_ALL_QUESTION =
  'Add every product that has a cost slab to the Agency Rates table? Products already in the table are left as they are.';
const REMOVE_COLUMN_QUESTION =
  'Remove this quantity column? Every rate entered under it (for every product) will be deleted too.';
const REMOVE_ROW_QUESTION = 'Remove this product row from the Agency Rates table? Its rates will be deleted too.';

/** The agency rates, read each time that their tab opens, and what changes their rows and columns. */
export function useAgencyRates(isOpen: boolean) {
  const load = useServiceData(PATH, { accept: readTable, enabled: isOpen });
  const { reload } = load;
  const { run, isBusy } = useLongRuns('agency rates');

  const sendProduct = useSendNew<AgencyRateRow, string>({
    list: listIn(load, ({ rows }) => rows),
    // Case doesn't count: a typed "ab-12" matches a row that the table holds as "AB-12".
    isSent: (row, sku) => row.sku.toUpperCase() === sku.toUpperCase(),
    // The table may still be on its way when something is added: it is read for that.
    isBegun: false,
  });
  const sendColumn = useSendNew<AgencyRateColumn, number>({
    list: listIn(load, ({ columns }) => columns),
    // Both sides are numbers by now, so a typed "0500" is compared as 500.
    isSent: (column, quantity) => column.quantity === quantity,
    isBegun: false,
  });

  /** The reload shows what is still there, so that a refusal is told only to whoever has gone on. */
  const remove = useCallback(
    (what: 'products' | 'columns', id: string, question: string) =>
      run(id, async () => {
        // Asked inside the run, so that the key is taken while the question is open. A no ends the
        // run with nothing sent.
        if (!(await askQuestion(question, { yes: 'Remove', danger: true }))) return;
        // Lets the request find out whether the deletion took place, by reading the table anew and
        // looking for the id in the list it belonged to. `isSuccess` goes along because a failed
        // read says nothing about whether the item is gone.
        const wasDone = async () => {
          const { data, isSuccess } = await reload();
          return hasGone({ data: what === 'products' ? data?.rows : data?.columns, isSuccess }, id);
        };
        const tellIfGone = watchPage('Agency Rates');
        tellIfGone(await request(`${PATH}/${what}/${encodeURIComponent(id)}`, { method: 'DELETE', wasDone }));
        // Awaited, so that the run, and with it the disabled button, lasts until the table has
        // been read again.
        await reload();
      }),
    [run, reload],
  );

  // The load's own fields are spread beside the actions, so `rates` serves as a load too, as in
  // FailedLoad. The two removers are memoised because RatesRow, a memo, takes one as a prop; the
  // adders are new at each drawing and go to the bar, which isn't memoised.
  return {
    ...load,
    isBusy,
    addProduct: (sku: string, onAdded: () => void) =>
      run('product', async () => {
        const sent = await sendProduct(sku, () => request(`${PATH}/products`, { json: { sku } }));
        // Not awaited, so that the box is emptied or the failure told without waiting for the
        // table. It is read after a failure too.
        reload();
        if (sent.ok) onAdded();
        else showMessage(failureText(sent, 'Failed to add product'), { title: sku });
      }),
    // Shares the 'product' key with addProduct, so that either one shows as busy while the other
    // is under way.
    addAllWithCost: () =>
      run('product', async () => {
        if (!(await askQuestion(ADD_ALL_QUESTION, { yes: 'Add all' }))) return;
        const answer = await request<{ added: number }>(`${PATH}/products/all-with-cost`, { method: 'POST' });
        reload();
        if (!answer.ok) {
          showMessage(failureText(answer, 'Failed to add products'), { title: 'Agency Rates' });
          return;
        }
        // An answer without a count is taken as 0 and gets the same message as one that added
        // nothing; a count of 3 gives "Added 3 product(s)."
        const added = answer.body?.added ?? 0;
        showMessage(added > 0 ? `Added ${added} product(s).` : 'Every product with a cost is already in the table.');
      }),
    addColumn: (quantity: number, onAdded: () => void) =>
      run('column', async () => {
        const sent = await sendColumn(quantity, () => request(`${PATH}/columns`, { json: { quantity } }));
        reload();
        if (sent.ok) onAdded();
        else showMessage(failureText(sent, 'Failed to add column'), { title: 'Agency Rates' });
      }),
    removeColumn: useCallback(({ id }: AgencyRateColumn) => remove('columns', id, REMOVE_COLUMN_QUESTION), [remove]),
    removeRow: useCallback(({ id }: AgencyRateRow) => remove('products', id, REMOVE_ROW_QUESTION), [remove]),
  };
}

/**
 * Runs on the service's answer before the components see it as `data`, so the grid relies on the
 * shape made here.
 */
function readTable({ columns, rows }: AgencyRatesTable): AgencyRatesTable {
  return {
    columns: asPlainList(columns),
    rows: asList(rows).map((row) =>
      readPlain(row, { cells: readFigures, costs: readFigures, margins: readFigures, stale: readFigures }),
    ),
  };
}

/** Of a row without any, none. */
function readFigures<Figures extends object | undefined>(figures: Figures): Figures {
  // The empty object matters most for `cells`, which RateCell and storedEntry index without a
  // check: a quantity that isn't there then reads as undefined, which both turn into null, instead
  // of throwing.
  return readPlain(figures) ?? ({} as Figures);
}

/**
 * Taken from what the hook returns, so a new action reaches the bar and the grid without being
 * declared twice. Reread picks its two functions from it, so renaming either one breaks that type.
 */
export type AgencyRates = ReturnType<typeof useAgencyRates>;
