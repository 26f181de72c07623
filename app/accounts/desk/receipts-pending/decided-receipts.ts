import { type ReceiptRow, readReceiptRow } from '#app/business/money/receipts.ts';
import { readRows } from '#app/foundation/service/use-send-new.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { isVerifiedWith } from './find-money.ts';

/** The receipts that wait no more; nothing where they can't be read. Beside the page's own list, which goes with the page. */
export async function readDecided(): Promise<readonly ReceiptRow[] | null | undefined> {
  const read = (rows: ReceiptRow[]) => asList(rows).map(readReceiptRow);
  return (await readRows('/accounts/payment-history', read)).data;
}

/** Whether a receipt is verified with that reference by now; undefined where that can't be read. */
export async function hasVerified({ id }: ReceiptRow, reference: string): Promise<boolean | undefined> {
  return (await readDecided())?.some((row) => row.id === id && isVerifiedWith(row, reference));
}
