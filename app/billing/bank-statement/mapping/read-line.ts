import { sendToBank } from '#app/billing/bank-statement/bank-fetch.ts';
import { readLinePage, type StatementLine } from '#app/billing/bank-statement/records.ts';
import type { Answer } from '#app/foundation/service/request.ts';
import { addDays, indiaDay } from '#app/foundation/text/dates.ts';

type LinePage = Parameters<typeof readLinePage>[0];

/**
 * A line as it stands now. The service has no address for a single one, so that it is found by its amount and day. Null
 * when it couldn't be read, which the person has been told; the given one when it has gone.
 */
export async function readLine(line: StatementLine, refused: string): Promise<StatementLine | null> {
  const day = indiaDay(line.txnDate);
  const query = new URLSearchParams({
    page: '1',
    limit: '50',
    crDr: line.isDebit ? 'DR' : 'CR',
    amountMin: String(line.amount),
    amountMax: String(line.amount),
    ...(day && { fromDate: addDays(day, -1), toDate: addDays(day, 1) }),
  });
  const answer: Answer<LinePage | null> = await sendToBank(`transactions?${query}`, {}, refused);
  if (!answer.ok) return null;
  return (answer.body ? readLinePage(answer.body).rows : []).find(({ id }) => id === line.id) ?? line;
}
