import { Landmark, RefreshCw, Upload } from 'lucide-react';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { MobileSelect } from '#app/foundation/ui/mobile-select.tsx';
import { UploadButton } from '#app/foundation/ui/upload-button.tsx';
import { sendToBank } from './bank-fetch.ts';
import type { FileImport } from './use-import.ts';
import type { Statement } from './use-statement.ts';

/** Whose statement this is, and how its lines come in and are matched. */
export function StatementHeader({ statement, fileImport }: { statement: Statement; fileImport: FileImport }) {
  const { accountNumber, label } = statement;
  return (
    <header className="flex flex-wrap items-center gap-2">
      <div className="flex min-w-0 flex-1 basis-72 items-center gap-3 phone:basis-full">
        <Landmark className="size-8 shrink-0 text-brand phone:size-6" aria-hidden />
        <div className="min-w-0">
          <h1 className="font-semibold text-xl">Bank Statement</h1>
          <p className="break-words text-slate-500">{accountNumber && `IDBI · ${label} · A/c ${accountNumber}`}</p>
        </div>
      </div>
      <AccountChooser statement={statement} />
      <RematchButton statement={statement} />
      <UploadButton
        tone="primary"
        className="phone:flex-1 phone:px-2"
        accept=".xls,.xlsx,.csv"
        busy={fileImport.isRunning}
        busyText="Importing…"
        onPick={([file]) => file && fileImport.start(file)}
      >
        <Upload className="size-4" aria-hidden />
        Import Statement
      </UploadButton>
    </header>
  );
}

function AccountChooser({ statement: { accounts, accountNumber, label, choose } }: { statement: Statement }) {
  const options = accounts.offered.map((account) => ({
    value: account.accountNumber,
    label: `${account.label} · ${account.accountNumber}`,
  }));
  // One that has just come with an import may not be listed yet.
  if (accountNumber && !options.some(({ value }) => value === accountNumber)) {
    options.push({ value: accountNumber, label: `${label} · ${accountNumber}` });
  }
  return (
    <MobileSelect
      className="field-box w-auto! min-w-0 max-w-full phone:w-full!"
      ariaLabel="Account"
      placeholder="Account"
      disabled={options.length === 0}
      options={options}
      value={accountNumber ?? ''}
      onChange={choose}
    />
  );
}

function RematchButton({ statement: { accountNumber, tellChange } }: { statement: Statement }) {
  const { run, isBusy } = useBusy();
  const rematch = async () => {
    const query = accountNumber && `?accountNumber=${encodeURIComponent(accountNumber)}`;
    const answer = await sendToBank<{ updated: number; processed: number }>(
      `rematch${query ?? ''}`,
      { method: 'POST' },
      'Could not match the transactions again.',
    );
    const body = answer.ok && answer.body;
    if (body) await showMessage(`Re-matched: ${body.updated} of ${body.processed} transactions updated.`);
    if (answer.ok || answer.isLost) tellChange();
  };
  return (
    <Button className="phone:flex-1 phone:px-2" busy={isBusy()} onClick={() => run('rematch', rematch)}>
      {!isBusy() && <RefreshCw className="size-4" aria-hidden />}
      Re-run Auto-match
    </Button>
  );
}
