import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { isChanged } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { forgetBatch, keepBatch, readKeptBatch } from './kept-batch.ts';
import type { PageFailure } from './problem-banner.tsx';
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
  failure: PageFailure;
  onUploaded: () => void;
  /** Also for a batch that was begun before the page was left. */
  onStarted: () => void;
};

/** A list on its way to a PDF: how its columns fill the template, the press sheet, and how far the service is. */
export function useBatch({ failure, onUploaded, onStarted }: BatchOptions) {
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
      failure.clear();
      if (!file) return failure.tell('', 'Please choose a .xlsx, .xls, or .csv file');
      const form = new FormData();
      form.append('templateId', template.id);
      form.append('file', file, file.name);
      // Sent for its answer: a list that was read twice harms nobody.
      const answer = await request<CertificateJob>(JOBS_PATH, { ...REFUSALS, form, isForAnswer: true });
      const unreadable = 'Could not read this file';
      if (!answer.ok) return failure.tell(file.name, failureText(answer, unreadable));
      try {
        const uploaded = readJob(answer.body);
        setJob(uploaded);
        setMapping(uploaded.suggestedMapping);
        onUploaded();
      } catch {
        failure.tell(file.name, unreadable);
      }
    },

    start: async () => {
      if (!job) return;
      const { jobId, rowCount } = job;
      const fail = (answer: FailedAnswer) =>
        failure.tell(`Batch of ${rowCount} certificates`, failureText(answer, 'Could not start generation'));
      failure.clear();
      // Started a second time, the whole batch would be drawn twice.
      if (doubtful.current === jobId) {
        const { answer, isStarted } = await findStarted(jobId);
        if (isStarted) return;
        if (!answer.ok) return fail(answer);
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
      fail(answer);
    },
  };
}

export type Batch = ReturnType<typeof useBatch>;

export function jobPath(jobId: string): string {
  return `${JOBS_PATH}/${encodeURIComponent(jobId)}`;
}
