import { Play } from 'lucide-react';
import { describeFetchError } from '#app/foundation/service/api.ts';
import { lastingState } from '#app/foundation/service/lasting-state.ts';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { type Answer, failureText, request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { lastingTexts } from '#app/foundation/ui/unsaved/lasting-texts.ts';
import type { DbRow } from './records.ts';
import { Cell } from './table-view.tsx';

type DbQueryResult = { error?: unknown; rows?: DbRow[]; columns?: string[] };

/** A long statement isn't lost by a look at another screen, nor is what comes of it meanwhile. */
const statement = lastingTexts('statement', '', 'sessionStorage');
const result = lastingState<DbQueryResult | null>(null, { isOfPage: true });

/** Sends an administrator's own statement, as it was typed. */
export function QueryPanel() {
  const { sql = '' } = statement.useLatest();
  const shown = result.useLatest();
  const { run, isBusy } = useLongRuns('database');
  const send = async () => {
    if (sql.trim() === '') return;
    result.change(() => null);
    const answer = await request<DbQueryResult | null>('/admin/db/query', { json: { sql }, on401: 'refuse' });
    const found = resultOf(answer);
    const hasFailed = !answer.ok || found.error;
    if (!result.isShown()) {
      showMessage(hasFailed ? errorText(found.error ?? found) : 'The statement has run.', { title: 'SQL Query' });
      if (hasFailed) return;
    }
    result.change(() => found);
  };
  return (
    <section aria-label="SQL Query" className="flex min-w-0 flex-col gap-3">
      <h1 className="flex items-center gap-2 font-semibold text-lg">
        <Play className="size-4" aria-hidden /> SQL Query
      </h1>
      <Form onSubmit={() => run('query', send)} busy={isBusy('query')} className="flex flex-col items-start gap-2">
        <textarea
          aria-label="SQL statement"
          rows={6}
          spellCheck={false}
          className="field-box font-mono"
          placeholder="SELECT * FROM products LIMIT 10;"
          value={sql}
          onChange={({ target }) => statement.write('sql', target.value || undefined)}
          // As in every tool that runs statements.
          onKeyDown={({ key, ctrlKey, metaKey, currentTarget }) =>
            key === 'Enter' && (ctrlKey || metaKey) && currentTarget.form?.requestSubmit()
          }
        />
        <Button type="submit" tone="primary">
          <Play className="size-4" aria-hidden /> Run Query
        </Button>
      </Form>
      {shown && <QueryResult result={shown} />}
    </section>
  );
}

function resultOf(answer: Answer<DbQueryResult | null>): DbQueryResult {
  // A refusal has a body too.
  if (answer.body) return answer.body;
  if (answer.ok) return { error: 'The answer could not be read.' };
  const reason = answer.failure ? describeFetchError(answer.failure) : answer.statusText;
  return { error: answer.isLost ? failureText(answer, '') : reason };
}

const errorText = (error: unknown) => (typeof error === 'string' ? error : JSON.stringify(error));

function QueryResult({ result }: { result: DbQueryResult }) {
  if (result.error) {
    return (
      <pre role="alert" className="whitespace-pre-wrap break-words text-red-700">
        {errorText(result.error)}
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
