/*
 * Draws the top of the bank statement page, where a file is imported, an account is chosen and the
 * matching is run again. It keeps no state of its own: everything is read from `statement` and
 * `fileImport` and handed back through their functions. After a rematch `tellChange` raises a
 * count, which makes the data that depends on it load anew.
 */
import { RefreshCw, Upload } from 'lucide-react';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { PageHeader } from '#app/foundation/ui/page-header.tsx';
import { sendToBank } from './bank-fetch.ts';
import type { FileImport } from './use-import.ts';
import type { Statement } from './use-statement.ts';

/** Whose statement this is, and how its lines come in and are matched. */
export function StatementHeader({ statement, fileImport }: { statement: Statement; fileImport: FileImport }) {
  // While the number is null or '', the header gets that empty value as its text and not a line
  // with gaps in it.
  const { accountNumber, label } = statement;
  return (
    <PageHeader
      title="Bank Statement"
      text={accountNumber && `IDBI · ${label} · A/c ${accountNumber}`}
      mainAction={
        <UploadButton
          tone="primary"
          className="desk:order-last"
          accept=".xls,.xlsx,.csv"
          busy={fileImport.isRunning}
          busyText="Importing…"
          onPick={([file]) => file && fileImport.start(file)}
        >
          <Upload className="size-4" aria-hidden />
          Import Statement
        </UploadButton>
      }
    >
      <AccountChooser statement={statement} />
      <RematchButton statement={statement} />
    </PageHeader>
  );
}

function AccountChooser({ statement: { accounts, accountNumber, label, choose } }: { statement: Statement }) {
  const options = accounts.offered.map((account) => ({
    value: account.accountNumber,
    label: `${account.label} · ${account.accountNumber}`,
  }));
  // One that has just come with an import may not be listed yet.
  if (accountNumber && !options.some(({ value }) => value === accountNumber)) {
    // Without this option the select would hold a value that none of its options has. `options` is
    // a new array made by `map`, so the push leaves `accounts.offered` as it was.
    options.push({ value: accountNumber, label: `${label} · ${accountNumber}` });
  }
  // The select takes a string, so an account that isn't known yet (null) is passed as ''.
  return (
    <MobileSelect
      className="field-box max-w-full desk:w-72 phone:col-span-full"
      ariaLabel="Account"
      placeholder="Account"
      disabled={options.length === 0}
      options={options}
      value={accountNumber ?? ''}
      onChange={choose}
    />
  );
}

function RematchButton({ statement: { accountNumber, tellChange, runs } }: { statement: Statement }) {
  const rematch = async () => {
    // With null or '' the query is left out and the rematch is asked for without naming an
    // account. A number such as "12/34" goes out as "?accountNumber=12%2F34".
    const query = accountNumber && `?accountNumber=${encodeURIComponent(accountNumber)}`;
    const answer = await sendToBank<{ updated: number; processed: number }>(
      `rematch${query ?? ''}`,
      { method: 'POST' },
      'Could not match the transactions again.',
      'Re-run Auto-match',
    );
    // False after a failure, so the message needs both a good answer and a body. With 12 updated
    // and 40 processed it reads "Re-matched: 12 of 40 transactions updated."
    const body = answer.ok && answer.body;
    if (body) await showMessage(`Re-matched: ${body.updated} of ${body.processed} transactions updated.`);
    // A lost answer counts as a change too, since the service may have matched lines all the same.
    // This waits until the message above has settled.
    if (answer.ok || answer.isLost) tellChange();
  };
  // `isBusy` and `run` must be given the same key, or the button would not show its own run.
  return (
    <Button className="phone:col-span-full" busy={runs.isBusy('rematch')} onClick={() => runs.run('rematch', rematch)}>
      <RefreshCw className="size-4" aria-hidden />
      Re-run Auto-match
    </Button>
  );
}
