/*
 * Shows how a batch of certificates is coming along and offers its PDF once it is completed. While
 * the batch is processing, its status is read at intervals and handed to the caller, which passes
 * it back in as a prop; that prop decides which of the views is shown and whether reading goes on.
 * A downloaded PDF makes the kept batch be forgotten, and the question before starting a new batch
 * relies on this to tell whether something would be lost.
 */
import { CircleCheck, Download, LoaderCircle, TriangleAlert } from 'lucide-react';
import { useEffect, useEffectEvent } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { downloadBlob } from '#app/foundation/ui/files/download.ts';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { forgetBatch, readKeptBatch } from './kept-batch.ts';
import { batchProgress } from './progress.ts';
import { type CertificateJobStatus, REFUSALS, readJobStatus } from './records.ts';
import { jobPath } from './use-batch.ts';

const READ_EVERY_MS = 2000;

type CertificateGenerateStepProps = {
  status: CertificateJobStatus;
  onStatus: (status: CertificateJobStatus) => void;
  onNewBatch: () => void;
};

/** Follows the service while it makes the certificates, and fetches their PDF. */
export function CertificateGenerateStep({ status, onStatus, onNewBatch }: CertificateGenerateStepProps) {
  // Reading ends by itself: once a status other than PROCESSING has come back through the prop,
  // the timer is cleared.
  const isRunning = status.status === 'PROCESSING';
  useProgress(status.id, isRunning, onStatus);
  const startNew = async () => {
    // Worked out at the click, not while rendering, because a download changes the kept batch
    // without changing the status.
    const loss = findLoss(status);
    const answers = { title: 'Leave this batch?', yes: 'Start a new batch', danger: true };
    // With nothing to lose the question is skipped and the new batch starts at once.
    if (!loss || (await askQuestion(loss, answers))) onNewBatch();
  };
  return (
    <div className="flex flex-col items-start gap-4 rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      {isRunning && <Running status={status} />}
      {status.status === 'COMPLETED' && <Completed status={status} />}
      {status.status === 'FAILED' && (
        <p role="alert" className="flex items-start gap-1.5 break-words text-red-700">
          <TriangleAlert className="mt-0.5 size-4 shrink-0" aria-hidden /> {status.errorMessage || 'Generation failed'}
        </p>
      )}
      <LinkButton onClick={startNew}>Start a new batch</LinkButton>
    </div>
  );
}

/** What would be gone with a batch, in words; null for one whose certificates were fetched, or that has none. */
function findLoss({ status, rowsGenerated }: CertificateJobStatus): string | null {
  if (status === 'PROCESSING') {
    return 'The service goes on with these certificates, but their PDF can only be fetched here.';
  }
  // The kept batch stands for "not downloaded yet", as PdfDownload forgets it after handing over
  // the file. A completed batch with no certificates made is left without a question.
  const hasPdf = status === 'COMPLETED' && rowsGenerated > 0 && readKeptBatch() !== null;
  return hasPdf ? "The PDF of these certificates hasn't been downloaded yet, and can only be fetched here." : null;
}

/** A slow answer never sets the counters back. */
function useProgress(id: string, isRunning: boolean, onStatus: (status: CertificateJobStatus) => void) {
  // Calls the newest onStatus without being a dependency of the effect. Otherwise a caller that
  // passes a new function with each render would restart the timer each time.
  const take = useEffectEvent(onStatus);
  useEffect(() => {
    if (!isRunning) return;
    const isLeft = new AbortController();
    // Requests are numbered as they start, and "newest" is the highest number whose answer was
    // taken. If request 3 is answered before request 2, newest is 3 and the late answer is
    // dropped, since 2 < 3.
    let asked = 0;
    let newest = 0;
    const timer = setInterval(async () => {
      const turn = ++asked;
      const answer = await request<CertificateJobStatus>(jobPath(id), { ...REFUSALS, signal: isLeft.signal });
      // A failed or unreadable answer is passed over without a message; the next tick asks again.
      const status = answer.ok ? readJobStatus(id, answer.body) : null;
      // The abort is looked at again after the wait, so an answer that was already in can't reach
      // a batch that has been left.
      if (!status || turn < newest || isLeft.signal.aborted) return;
      newest = turn;
      take(status);
    }, READ_EVERY_MS);
    // Runs when the batch changes, ends or is left: no further request starts, and the open ones
    // are given up.
    return () => {
      clearInterval(timer);
      isLeft.abort();
    };
  }, [id, isRunning]);
}

function Running({ status }: { status: CertificateJobStatus }) {
  const { rowsTotal } = status;
  // Finalizing means that each row is made or failed while the service still reports PROCESSING,
  // so the PDF itself is outstanding. The bar stands at 100 % then, which is why the text changes.
  const { done, percent, isFinalizing } = batchProgress(status);
  return (
    <>
      <p role="status" className="flex items-center gap-2 font-medium">
        <LoaderCircle className="size-4 shrink-0 animate-spin" aria-hidden />
        {isFinalizing
          ? 'Finalizing the print-ready PDF…'
          : `Generating certificates… ${done} / ${rowsTotal} (${percent}%)`}
      </p>
      <div className="h-2 w-full overflow-hidden rounded-full bg-slate-200">
        <div className="h-full bg-brand" style={{ width: `${Math.min(100, Math.max(0, percent))}%` }} />
      </div>
      {isFinalizing && (
        <p className="text-slate-500">
          All {rowsTotal} certificates are drawn — assembling and saving the combined sheet PDF now. This can take a bit
          longer for large batches or a heavy template image; keep this tab open.
        </p>
      )}
    </>
  );
}

/**
 * A completed batch may still hold failed rows, or no certificates at all. The service's message
 * is shown as a warning only when rows failed, and the download is offered in each of these cases.
 */
function Completed({ status }: { status: CertificateJobStatus }) {
  const { rowsTotal, rowsGenerated, rowsFailed, errorMessage } = status;
  return (
    <>
      <div role="status">
        <p className="flex items-center gap-1.5 font-semibold text-emerald-700">
          <CircleCheck className="size-5" aria-hidden /> Done
        </p>
        <p>
          {rowsTotal} records · {rowsGenerated} generated{rowsFailed > 0 && ` · ${rowsFailed} skipped/failed`}
        </p>
      </div>
      {rowsFailed > 0 && errorMessage && <Notice tone="warning">{errorMessage}</Notice>}
      {rowsGenerated === 0 && (
        <p>
          No certificates were generated — the downloaded PDF will only contain blank sheets. Fix the issue above and
          generate again.
        </p>
      )}
      <PdfDownload status={status} />
    </>
  );
}

function PdfDownload({ status: { id, rowsTotal } }: { status: CertificateJobStatus }) {
  // The run goes by the batch's id, so the busy mark below belongs to this batch's download.
  const { run, isBusy } = useLongRuns('certificates');
  const failure = useFailure();
  const download = async () => {
    failure.clear();
    const fileName = `certificates-${id}.pdf`;
    // Read as a blob, since the answer is the file itself.
    const answer = await request<Blob>(`${jobPath(id)}/download`, { ...REFUSALS, read: 'blob' });
    if (answer.ok) {
      downloadBlob(fileName, answer.body);
      // Comes after the file has been handed over. After a failed download the batch stays kept,
      // so it can be tried again and leaving it still brings up the question.
      forgetBatch();
    } else if (answer.failure) failure.tell(fileName, 'Download failed — please try again.');
    else failure.tell(fileName, failureText(answer, `Download failed (${answer.status})`));
  };
  return (
    <div className="flex flex-col items-start gap-2">
      <Button tone="primary" busy={isBusy(id)} busyText="Preparing download…" onClick={() => run(id, download)}>
        <Download className="size-4" aria-hidden /> Download print-ready PDF
      </Button>
      {isBusy(id) && (
        <p className="text-slate-500">
          Fetching the full sheet PDF from the server — a {rowsTotal}-record batch with a detailed template image can
          take a little while. Keep this tab open.
        </p>
      )}
      {failure.text && (
        <Notice tone="error" Glyph={TriangleAlert}>
          {failure.text}
        </Notice>
      )}
    </div>
  );
}
