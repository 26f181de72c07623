import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { isChanged } from '#app/foundation/ui/use-leave-guard.ts';
import { forgetBatch, keepBatch, readKeptBatch } from './kept-batch.ts';
import type { Report } from './problem-banner.tsx';
import {
  type CertificateJob,
  type CertificateJobStatus,
  type CertificateTemplate,
  type CertificateValidation,
  type ColumnMapping,
  DEFAULT_CERTIFICATE_SHEET,
  type InvalidRowMode,
  JOBS_PATH,
  REFUSALS,
  readJob,
  readJobStatus,
} from './records.ts';

type BatchOptions = {
  report: Report;
  onUploaded: () => void;
  /** Also for a batch that was begun before the page was left. */
  onStarted: () => void;
};

/** A list on its way to a PDF: how its columns fill the template, the press sheet, and how far the service is. */
export function useBatch({ report, onUploaded, onStarted }: BatchOptions) {
  const [job, setJob] = useState<CertificateJob | null>(null);
  const [mapping, setMapping] = useState<ColumnMapping>({});
  const [invalidRowMode, setInvalidRowMode] = useState<InvalidRowMode>('SKIP');
  const [sheetSettings, setSheetSettings] = useState(DEFAULT_CERTIFICATE_SHEET);
  const [status, setStatus] = useState<CertificateJobStatus | null>(null);
  /** The batch that may have been started, though no answer came. */
  const doubtful = useRef<string>(null);

  const follow = (next: CertificateJobStatus | null) => {
    // A failed one has nothing to come back for.
    if (next && next.status !== 'FAILED') keepBatch(next);
    else forgetBatch();
    setStatus(next);
  };

  const goOn = useEffectEvent(() => {
    const kept = readKeptBatch();
    if (!kept) return;
    setStatus(kept);
    onStarted();
  });
  useLayoutEffect(() => goOn(), []);

  /** Goes on with a batch that was started all the same; tells whether the service could say. */
  const findStarted = async (jobId: string) => {
    const answer = await request<CertificateJobStatus>(jobPath(jobId), REFUSALS);
    const started = answer.ok ? readJobStatus(jobId, answer.body) : null;
    if (started) {
      follow(started);
      onStarted();
    }
    return { answer, isStarted: started !== null };
  };

  return {
    job,
    mapping,
    invalidRowMode,
    sheetSettings,
    status,
    /** The service knows nothing yet of what was mapped or typed. */
    isPrepared:
      job !== null && (isChanged(job.suggestedMapping, mapping) || isChanged(DEFAULT_CERTIFICATE_SHEET, sheetSettings)),
    setInvalidRowMode,
    setSheetSettings,
    map: (key: string, column: string) => setMapping((latest) => ({ ...latest, [key]: column })),
    setValidation: (validation: CertificateValidation) => setJob((latest) => latest && { ...latest, validation }),
    follow,

    upload: async (template: CertificateTemplate, file: File | null) => {
      if (!file) return report({ text: 'Please choose a .xlsx, .xls, or .csv file' });
      report(null);
      const form = new FormData();
      form.append('templateId', template.id);
      form.append('file', file, file.name);
      // Sent for its answer: a list that was read twice harms nobody.
      const answer = await request<CertificateJob>(JOBS_PATH, { ...REFUSALS, form, isForAnswer: true });
      const failure = 'Could not read this file';
      if (!answer.ok) return report({ text: failureText(answer, failure) });
      try {
        const uploaded = readJob(answer.body);
        setJob(uploaded);
        setMapping(uploaded.suggestedMapping);
        onUploaded();
      } catch {
        report({ text: failure });
      }
    },

    start: async () => {
      if (!job) return;
      const { jobId, rowCount } = job;
      const failure = 'Could not start generation';
      report(null);
      // Started a second time, the whole batch would be drawn twice.
      if (doubtful.current === jobId) {
        const { answer, isStarted } = await findStarted(jobId);
        if (isStarted) return;
        if (!answer.ok) return report({ text: failureText(answer, failure) });
      }
      const answer = await request(`${jobPath(jobId)}/generate`, {
        ...REFUSALS,
        json: { columnMapping: mapping, sheetSettings, invalidRowMode },
      });
      if (answer.ok) {
        follow({
          id: jobId,
          status: 'PROCESSING',
          rowsTotal: rowCount,
          rowsGenerated: 0,
          rowsFailed: 0,
          errorMessage: null,
        });
        onStarted();
        return;
      }
      if (answer.isLost) {
        doubtful.current = jobId;
        if ((await findStarted(jobId)).isStarted) return;
      }
      report({ text: failureText(answer, failure) });
    },
  };
}

export type Batch = ReturnType<typeof useBatch>;

export function jobPath(jobId: string): string {
  return `${JOBS_PATH}/${encodeURIComponent(jobId)}`;
}
