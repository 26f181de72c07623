import { useState } from 'react';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { downloadBlob } from '#app/foundation/ui/files/download.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { type ReportType, readReport } from './records.ts';

/** A report, and the days that it is about; an empty one leaves that end open. */
type ReportChoice = { type: ReportType; from: string; to: string };

/** The chosen report. Another type is loaded at once, another period only when it is asked for. */
export function useReport() {
  const [choice, setChoice] = useState<ReportChoice>({ type: 'orders', from: '', to: '' });
  const [asked, setAsked] = useState(choice);
  const failedDownload = useFailure();
  const list = useServiceData(`/reports?${reportQuery(asked)}`, {
    on401: 'refuse',
    accept: readReport,
    keepPrevious: true,
  });
  const downloads = useBusy();

  // The latest failure is told.
  const [lastError, setLastError] = useState(list.error);
  if (list.error !== lastError) {
    setLastError(list.error);
    if (list.error) failedDownload.clear();
  }

  const load = (wanted: ReportChoice) => {
    failedDownload.clear();
    if (reportQuery(wanted) === reportQuery(asked)) list.reload();
    else setAsked(wanted);
  };

  const download = async () => {
    const answer = await request<Blob>(`/reports/download?${reportQuery(choice)}`, { read: 'blob', on401: 'refuse' });
    const fileName = `${choice.type}-report.csv`;
    if (answer.ok) {
      failedDownload.clear();
      downloadBlob(fileName, answer.body);
    }
    // The bar at the top tells when the service is out of reach.
    else if (answer.status !== null) failedDownload.tell(fileName, 'Could not download CSV');
  };

  return {
    choice,
    chooseType: (type: ReportType) => {
      setChoice({ ...choice, type });
      load({ ...choice, type });
    },
    choosePeriod: (period: Partial<Pick<ReportChoice, 'from' | 'to'>>) => setChoice({ ...choice, ...period }),
    /** The last good ones, also while others are on their way; none before the first have come. */
    rows: list.data,
    isLoading: list.isReloading,
    /** The rows are those of another report or period, until the chosen ones have come. */
    isOutdated: list.isOutdated,
    loadProblem: list.error && loadProblemText(list.error, list.data !== undefined),
    load: () => load(choice),
    download: () => downloads.run(reportQuery(choice), download),
    isDownloading: downloads.isBusy(reportQuery(choice)),
    downloadProblem: failedDownload.text,
  };
}

function reportQuery({ type, from, to }: ReportChoice): string {
  return new URLSearchParams({ type, ...(from && { from }), ...(to && { to }) }).toString();
}

/** Only what was thrown has a cause: no answer came, or one that can't be read. */
function loadProblemText({ cause }: Error, hasRows: boolean): string {
  const problem =
    cause === undefined
      ? "Couldn't load the report. Please try again."
      : "Couldn't load the report. Check your internet connection and try again.";
  return hasRows ? `${problem} These are the earlier rows.` : problem;
}
