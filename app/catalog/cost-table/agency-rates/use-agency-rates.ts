import { useCallback } from 'react';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { readPlain } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asList, asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/message-box.ts';
import type { AgencyRateColumn, AgencyRateRow, AgencyRatesTable } from './records.ts';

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
  const { run, isBusy } = useBusy();

  /** Tells whether it was added; the person was told otherwise. Without an answer, the table itself tells. */
  const add = async (
    what: 'products' | 'columns',
    json: object,
    isIn: (table: AgencyRatesTable) => boolean,
    failure: string,
  ): Promise<boolean> => {
    const wasDone = async () => {
      const { data } = await reload();
      return data && isIn(data);
    };
    const answer = await request(`${PATH}/${what}`, { json, wasDone });
    reload();
    if (!answer.ok) showMessage(failureText(answer, failure));
    return answer.ok;
  };

  /** Says nothing of a refusal: the reload shows what is still there. */
  const remove = useCallback(
    (what: 'products' | 'columns', id: string, question: string) =>
      run(id, async () => {
        if (!(await askQuestion(question, { yes: 'Remove', danger: true }))) return;
        const wasDone = async () => {
          const { data, isSuccess } = await reload();
          return hasGone({ data: what === 'products' ? data?.rows : data?.columns, isSuccess }, id);
        };
        await request(`${PATH}/${what}/${encodeURIComponent(id)}`, { method: 'DELETE', wasDone });
        await reload();
      }),
    [run, reload],
  );

  return {
    ...load,
    isBusy,
    addProduct: (sku: string, onAdded: () => void) =>
      run('product', async () => {
        const isIn = ({ rows }: AgencyRatesTable) => rows.some((row) => row.sku.toUpperCase() === sku.toUpperCase());
        if (await add('products', { sku }, isIn, 'Failed to add product')) onAdded();
      }),
    addAllWithCost: () =>
      run('product', async () => {
        if (!(await askQuestion(ADD_ALL_QUESTION, { yes: 'Add all' }))) return;
        const answer = await request<{ added: number }>(`${PATH}/products/all-with-cost`, { method: 'POST' });
        reload();
        if (!answer.ok) {
          showMessage(failureText(answer, 'Failed to add products'));
          return;
        }
        const added = answer.body?.added ?? 0;
        showMessage(added > 0 ? `Added ${added} product(s).` : 'Every product with a cost is already in the table.');
      }),
    addColumn: (quantity: number, onAdded: () => void) =>
      run('column', async () => {
        const isIn = ({ columns }: AgencyRatesTable) => columns.some((column) => column.quantity === quantity);
        if (await add('columns', { quantity }, isIn, 'Failed to add column')) onAdded();
      }),
    removeColumn: useCallback(({ id }: AgencyRateColumn) => remove('columns', id, REMOVE_COLUMN_QUESTION), [remove]),
    removeRow: useCallback(({ id }: AgencyRateRow) => remove('products', id, REMOVE_ROW_QUESTION), [remove]),
  };
}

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
  return readPlain(figures) ?? ({} as Figures);
}

export type AgencyRates = ReturnType<typeof useAgencyRates>;
