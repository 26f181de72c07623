/*
 * Lets the user assign columns of the uploaded list to the template's fields and shows how many
 * rows that leaves valid. The mapping itself is kept in the batch, which the page owns; a change
 * goes there through `batch.map` and comes back as a new `batch.mapping`. That new mapping sets
 * off a delayed validation request, whose counts are handed to `batch.setValidation`. The counts
 * shown here, and whether the question about incomplete rows appears, are read from
 * `job.validation`.
 */
import { ArrowLeft, ArrowRight, CircleCheck, TriangleAlert } from 'lucide-react';
import { useEffect, useEffectEvent } from 'react';
import { request } from '#app/foundation/service/request.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { ChoiceButtons } from '#app/foundation/ui/choice-buttons.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { cellText } from './preview.ts';
import {
  type CertificateJob,
  type CertificateTemplate,
  type CertificateValidation,
  INVALID_ROW_MODES,
  REFUSALS,
  readValidation,
} from './records.ts';
import { TrialCertificate } from './trial-certificate.tsx';
import { type Batch, jobPath } from './use-batch.ts';

/**
 * Quiet time before a request. With changes at 0 ms and 200 ms the first timer is cleared, and one
 * request goes out at 500 ms.
 */
const VALIDATE_AFTER_MS = 300;

type CertificateMappingStepProps = {
  template: CertificateTemplate;
  /**
   * Passed beside `batch`, whose own job may still be null. The page renders this step once there
   * is one, so nothing in here has to check for it.
   */
  job: CertificateJob;
  batch: Batch;
  onBack: () => void;
  onContinue: () => void;
};

/** Which column of the list fills which field, and what the service makes of it. */
export function CertificateMappingStep({ template, job, batch, onBack, onContinue }: CertificateMappingStepProps) {
  // Also runs when the step opens, so the counts are asked for once before the user has changed
  // anything.
  useValidation(batch, job.jobId);
  const { invalidCount } = job.validation;
  return (
    <div className="flex flex-col gap-4">
      <Counts job={job} />
      <Mapping template={template} job={job} batch={batch} />
      <TrialCertificate template={template} job={job} mapping={batch.mapping} />
      {invalidCount > 0 && (
        <div className="rounded-xl border border-amber-200 bg-amber-50 p-4 phone:p-3">
          <ChoiceButtons
            label="How should rows with missing data be handled?"
            choices={INVALID_ROW_MODES.map(({ code, label }) => ({ value: code, label }))}
            value={batch.invalidRowMode}
            onChange={batch.setInvalidRowMode}
            className="desk:grid-cols-2"
          />
        </div>
      )}
      {job.sampleRows.length > 0 && <SampleData job={job} />}
      <div className="flex flex-wrap gap-2">
        <Button onClick={onBack}>
          <ArrowLeft className="size-4" aria-hidden /> Back
        </Button>
        <Button tone="primary" onClick={onContinue}>
          Continue <ArrowRight className="size-4" aria-hidden />
        </Button>
      </div>
    </div>
  );
}

/** Lets the service count anew once the mapping has come to rest. Without an answer the last counts stay. */
function useValidation({ mapping, setValidation }: Batch, jobId: string) {
  // Keeps the setter out of the effect's dependencies. As a dependency, a setter that is a new
  // function on each render would restart the timer and abort the running request each time.
  const take = useEffectEvent(setValidation);
  useEffect(() => {
    // Belongs to this one run of the effect, so aborting it can't touch the request of a later
    // mapping.
    const isOver = new AbortController();
    const timer = setTimeout(async () => {
      const answer = await request<CertificateValidation | null>(`${jobPath(jobId)}/validate`, {
        ...REFUSALS,
        json: { columnMapping: mapping },
        isForAnswer: true,
        signal: isOver.signal,
      });
      // The signal is looked at once more because an answer may already be in when the mapping
      // changes. Without this check, counts for the old mapping could replace those for the new
      // one.
      if (answer.ok && answer.body && !isOver.signal.aborted) take(readValidation(answer.body));
    }, VALIDATE_AFTER_MS);
    // Covers both phases: before the delay is over the timer is cleared and no request is made,
    // afterwards the running request is aborted. It runs on a changed mapping, on another job and
    // when the step is left.
    return () => {
      clearTimeout(timer);
      isOver.abort();
    };
  }, [jobId, mapping]);
}

function Counts({ job: { rowCount, validation } }: { job: CertificateJob }) {
  const { validCount, invalidCount } = validation;
  return (
    <p
      role="status"
      className="flex flex-wrap items-center gap-x-4 gap-y-1 rounded-xl border border-slate-200 bg-white px-4 py-2.5"
    >
      <span>
        <strong>{rowCount}</strong> rows found
      </span>
      <span className="flex items-center gap-1 text-emerald-700">
        <CircleCheck className="size-4" aria-hidden /> {validCount} valid
      </span>
      {invalidCount > 0 && (
        <span className="flex items-center gap-1 text-amber-700">
          <TriangleAlert className="size-4" aria-hidden /> {invalidCount} need attention
        </span>
      )}
    </p>
  );
}

function Mapping({ template, job, batch }: { template: CertificateTemplate; job: CertificateJob; batch: Batch }) {
  // A heading that stands over two columns is one choice; one without a text can't be told from none.
  const columns = [...new Set(job.columns)].filter(Boolean);
  // The empty value leads the options so that a choice can be taken back, and a field missing from
  // the mapping shows it too. Headings "Name", "" and "Name" give two options: not mapped, and
  // Name.
  const options = [
    { value: '', label: '— not mapped —' },
    ...columns.map((column) => ({ value: column, label: column })),
  ];
  return (
    <FormSection title="Certificate field → Excel column">
      <div className="grid gap-3 desk:grid-cols-2">
        {template.fields.map(({ key, label }) => (
          <Field key={key} label={label || key}>
            {(box) => (
              <MobileSelect
                {...box}
                className="field-box"
                placeholder={label || key}
                value={batch.mapping[key] ?? ''}
                options={options}
                onChange={(column) => batch.map(key, column)}
              />
            )}
          </Field>
        ))}
      </div>
    </FormSection>
  );
}

function SampleData({ job: { columns, sampleRows } }: { job: CertificateJob }) {
  // The list has no better name for its columns and rows than their places.
  const places = columns.map((column, place) => ({ column, place }));
  // Places serve as React keys because headings may repeat or be empty. That holds as long as rows
  // and columns are neither sorted nor filtered here.
  const rows = sampleRows.map((row, place) => ({ row, place }));
  return (
    <section className="flex flex-col gap-2">
      <h2 className="font-semibold">Sample data</h2>
      <TableBox label="Sample data">
        <table className="data-table mobile-stack">
          <thead>
            <tr>
              {places.map(({ column, place }) => (
                <th key={place}>{column}</th>
              ))}
            </tr>
          </thead>
          <tbody>
            {rows.map(({ row, place: rowPlace }) => (
              <tr key={rowPlace}>
                {places.map(({ column, place }) => (
                  <td key={place}>{cellText(row[column])}</td>
                ))}
              </tr>
            ))}
          </tbody>
        </table>
      </TableBox>
    </section>
  );
}
