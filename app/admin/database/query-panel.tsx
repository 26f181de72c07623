import { Play } from 'lucide-react';
import { useState } from 'react';
import { describeFetchError } from '#app/foundation/service/api.ts';
import { lastingState } from '#app/foundation/service/lasting-state.ts';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { request, withLostWarning } from '#app/foundation/service/request.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { TableBox } from '#app/foundation/ui/table-box.tsx';
import type { DbRow } from './records.ts';
import { Cell } from './table-view.tsx';

type DbQueryResult = { error?: unknown; rows?: DbRow[]; columns?: string[] };

/** Outlives the screen: a long statement isn't lost by a look at another one. */
const statement = lastingState('');

/** Sends an administrator's own statement, as it was typed. */
export function QueryPanel() {
  const sql = statement.useLatest();
  const [result, setResult] = useState<DbQueryResult | null>(null);
  const run = async () => {
    if (sql.trim() === '') return;
    setResult(null);
    const answer = await request<DbQueryResult | null>('/admin/db/query', { json: { sql }, on401: 'refuse' });
    const body = answer.body as DbQueryResult | null;
    if (body) setResult(body);
    else if (answer.ok) setResult({ error: 'The answer could not be read.' });
    else {
      const reason = answer.failure ? describeFetchError(answer.failure) : answer.statusText;
      setResult({ error: answer.isLost ? withLostWarning(`${reason}.`) : reason });
    }
  };
  return (
    <section aria-label="SQL Query" className="flex min-w-0 flex-col gap-3">
      <h1 className="flex items-center gap-2 font-semibold text-lg">
        <Play className="size-4" aria-hidden /> SQL Query
      </h1>
      <Form onSubmit={run} className="flex flex-col items-start gap-2">
        <textarea
          aria-label="SQL statement"
          rows={6}
          spellCheck={false}
          className="field-box font-mono"
          placeholder="SELECT * FROM products LIMIT 10;"
          value={sql}
          onChange={({ target }) => statement.change(() => target.value)}
        />
        <Button type="submit" tone="primary">
          <Play className="size-4" aria-hidden /> Run Query
        </Button>
      </Form>
      {result && <QueryResult result={result} />}
    </section>
  );
}

function QueryResult({ result }: { result: DbQueryResult }) {
  if (result.error) {
    const text = typeof result.error === 'string' ? result.error : JSON.stringify(result.error);
    return (
      <pre role="alert" className="whitespace-pre-wrap break-words text-red-700">
        {text}
      </pre>
    );
  }
  if (!Array.isArray(result.rows)) {
    return <pre className="whitespace-pre-wrap break-words text-xs">{JSON.stringify(result, null, 2)}</pre>;
  }
  const columns = result.columns ?? [];
  return (
    <TableBox label="Result">
      <table className="data-table mobile-stack">
        <thead>
          <tr>
            {columns.map((column) => (
              <th key={column}>{column}</th>
            ))}
          </tr>
        </thead>
        <tbody>
          {readRecords(result.rows).map((row, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: what a statement selects needs no key of its own.
            <tr key={index}>
              {columns.map((column) => (
                <td key={column}>
                  <Cell isWhole isSecret={column === 'passwordHash'} value={row[column]} />
                </td>
              ))}
            </tr>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}
