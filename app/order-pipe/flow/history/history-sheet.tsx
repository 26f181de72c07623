/*
 * Shows a side dialog with two lists that load apart from each other, and lets the user bring back
 * an earlier version of the pipe. A restore runs in a fixed order: read the versions again, ask
 * the user with what that read found, then send the request. Failures of the read and of the
 * request end up in the same text at the top of the dialog. Both lists are drawn by `Rows`, which
 * chooses between the empty text, the rows, a retry notice and grey bars.
 */
import type { ReactNode } from 'react';
import { loadProblem } from '#app/foundation/service/load-problem.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import type { Load } from '#app/foundation/ui/loading/failed-load.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { FieldError } from '#app/order-pipe/flow/field-error.tsx';
import { SheetSection } from '#app/order-pipe/flow/sheet-section.tsx';
import type { PipeAutomationLogEntry, PipeVersion } from '#app/order-pipe/records/board.ts';
import { readLog, readVersions } from '#app/order-pipe/records/read-board.ts';
import { pipeFailureText, sendToPipe } from '#app/order-pipe/send-to-pipe.ts';

type HistorySheetProps = { hasUnsavedChanges: boolean; onClose: () => void; onRestored: () => void };

/** The earlier versions of the pipe, which can be brought back, and what its automatic actions did. */
export function HistorySheet({ hasUnsavedChanges, onClose, onRestored }: HistorySheetProps) {
  // Each list has its own load, so when one fails it shows its own retry notice and the other can
  // still be read.
  const versions = useServiceData<PipeVersion[]>('/order-pipe/config/versions', { attempts: 2, accept: readVersions });
  const log = useServiceData<PipeAutomationLogEntry[]>('/order-pipe/automations/log', { attempts: 2, accept: readLog });
  const failure = useFailure();
  // Work is marked with the `savedAt` of its version. `isBusy()` asks about any restore and
  // `isBusy(savedAt)` about one row, which is how the pressed button shows progress while the
  // others are disabled.
  const { run, isBusy } = useBusy();
  const area = useRestWhileSending<HTMLDivElement>(isBusy());

  // Works in two busy spells with the question between them, so no row is marked as restoring
  // while the user makes up their mind. Each way out before the second spell leaves the pipe as it
  // is.
  const restore = async (version: PipeVersion) => {
    const { savedAt } = version;
    const fail = (text: string) => failure.tell(`Pipe of ${timeText(savedAt)}`, text);
    // Taken before the reload, because it stands for what the user saw in the list when they
    // pressed the button. Read later, it could no longer show that somebody saved in the meantime.
    const shown = findCurrent(versions.data);
    // Stays undefined when the reload fails. That is how the code after `run` learns that it must
    // stop.
    let latest: PipeVersion[] | undefined;
    await run(savedAt, async () => {
      failure.clear();
      const { data, isSuccess, error } = await versions.reload();
      if (isSuccess) latest = data;
      else fail(loadProblem(error) ?? error?.message ?? '');
    });
    // The failure has been told by now. Without a fresh list the question couldn't say what would
    // be replaced.
    if (!latest) return;
    const replaced = findCurrent(latest);
    // Sentences that don't apply are false or undefined here and are filtered out before joining.
    // If the list showed a save of 9:00 as current and the reload finds one of 9:05, the second
    // sentence names the later one; if both are the same save, it is left out.
    const text = [
      `The pipe goes back to how it was on ${timeText(savedAt)}.`,
      replaced &&
        replaced.savedAt !== shown?.savedAt &&
        `This replaces what ${replaced.savedBy || 'somebody else'} saved on ${timeText(replaced.savedAt)}.`,
      hasUnsavedChanges && 'Your unsaved edits will be lost.',
      'You can restore the current version again later from here.',
    ];
    const isSure = await askQuestion(text.filter(Boolean).join(' '), {
      title: 'Restore this version?',
      yes: 'Restore version',
    });
    if (!isSure) return;
    // The same key as before, so the same row shows progress again.
    await run(savedAt, async () => {
      const answer = await sendToPipe('/order-pipe/config/restore', {
        json: { savedAt },
        // Finds out from a fresh read whether the restore is already in place. A read that fails
        // counts as not done.
        wasDone: async () => {
          const { data, isSuccess } = await versions.reload();
          return isSuccess && isRestored(version, replaced, findCurrent(data));
        },
      });
      // The parent is told only after a success. Otherwise the dialog stays as it is, with the
      // reason at its top, and the user can try again.
      if (answer.ok) onRestored();
      else fail(pipeFailureText(answer));
    });
  };

  return (
    <Dialog
      side
      title="History"
      subtitle="Earlier versions of the pipe, and what the automatic actions did."
      onClose={onClose}
    >
      <div ref={area} className="flex flex-col gap-4">
        <FieldError text={failure.text} />
        <SheetSection
          title="Saved versions"
          hint="Every save is kept. Restoring one saves it again as the newest, so you can always go back."
        >
          <Rows list={versions} bars={3} empty="Nothing saved yet. Your first save will show here.">
            {(version) => (
              <li key={version.savedAt} className="flex items-center justify-between gap-3 py-2">
                <div className="min-w-0">
                  <p className="text-slate-900">
                    {timeText(version.savedAt)}
                    {version.savedBy && `, by ${version.savedBy}`}
                  </p>
                  <p className="text-slate-600 text-xs">{contentText(version)}</p>
                </div>
                {version.isCurrent ? (
                  <Badge tone="green">In use</Badge>
                ) : (
                  <Button
                    small
                    disabled={isBusy() && !isBusy(version.savedAt)}
                    busy={isBusy(version.savedAt)}
                    busyText="Restoring…"
                    onClick={() => restore(version)}
                  >
                    Restore
                  </Button>
                )}
              </li>
            )}
          </Rows>
        </SheetSection>
        <SheetSection title="What automatic actions did">
          <Rows list={log} bars={2} empty="Nothing yet. Actions show here as they happen.">
            {({ id, summary, createdAt, notified }) => (
              <li key={id} className="py-2">
                <p className="break-words text-slate-900">{summary}</p>
                <p className="text-slate-600 text-xs">
                  {timeText(createdAt)}, reached {notified}
                </p>
              </li>
            )}
          </Rows>
        </SheetSection>
      </div>
    </Dialog>
  );
}

/**
 * Takes undefined for a list that hasn't loaded, and gives undefined when no version is marked as
 * current. Callers have to cope with both.
 */
function findCurrent(versions: readonly PipeVersion[] = []): PipeVersion | undefined {
  return versions.find(({ isCurrent }) => isCurrent);
}

/** A restored version is saved anew, as the newest. */
function isRestored(version: PipeVersion, before: PipeVersion | undefined, now: PipeVersion | undefined): boolean {
  // The restored save has a new `savedAt`, so it can't be found by the old one. Instead the
  // current version must differ from the one before the request and have the same counts as the
  // wanted one. With no version before, any current one passes the first test. For example, if "2
  // of your own steps" is wanted, a newer current save with that same text counts as restored.
  return now !== undefined && now.savedAt !== before?.savedAt && contentText(now) === contentText(version);
}

type RowsProps<Row> = {
  list: Load & { data: Row[] | undefined };
  /** How many grey ones stand there while it loads. */
  bars: number;
  empty: string;
  children: (row: Row) => ReactNode;
};

/**
 * The order of the checks matters. Data comes before the error, so rows that were loaded once stay
 * in sight when a later reload fails. The retry notice appears only when there is nothing to show,
 * and the bars only when there is neither data nor a problem.
 */
function Rows<Row>({ list, bars, empty, children }: RowsProps<Row>) {
  const { data, error, reload, isReloading } = list;
  const problem = loadProblem(error);
  // While loading, `data?.length` is undefined and not 0, so the empty text doesn't flash up
  // before the answer is there.
  if (data?.length === 0) return <p>{empty}</p>;
  // The rows go straight into the list, so `children` has to set the `key` on what it returns.
  if (data) return <ul className="divide-y divide-slate-200">{data.map(children)}</ul>;
  if (problem) {
    return (
      <RetryNotice busy={isReloading} onRetry={reload}>
        {problem}
      </RetryNotice>
    );
  }
  return (
    <div aria-hidden className="flex flex-col gap-2">
      {Array.from({ length: bars }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they are all the same.
        <div key={index} className="h-10 animate-pulse rounded-lg bg-slate-100" />
      ))}
    </div>
  );
}

function timeText(savedAt: string): string {
  return formatDate(savedAt, 'short day month time', 'device');
}

/**
 * Serves as text for the user and as the comparison in `isRestored`, so what is left out here is
 * also left out there. 3 custom steps and 1 removed phase give "3 of your own steps, 1 hidden
 * stage"; with none removed the second half is dropped.
 */
function contentText({ customSteps, removedPhases }: PipeVersion): string {
  const hidden = removedPhases.length;
  const steps = `${customSteps} of your own step${customSteps === 1 ? '' : 's'}`;
  return hidden === 0 ? steps : `${steps}, ${hidden} hidden stage${hidden === 1 ? '' : 's'}`;
}
