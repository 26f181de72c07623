/*
 * Lets the user choose a report type and its days. The choice lives in useReport, and the boxes
 * only show it and report changes. A new type is meant to load at once, while changed days go
 * through `choosePeriod` and the Load button submits the form.
 */
import { RefreshCw } from 'lucide-react';
import { useRef } from 'react';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { tellWrongBox } from '#app/foundation/ui/presses/wrong-boxes.ts';
import { REPORT_TYPES } from './records.ts';
import type { useReport } from './use-report.ts';

/** Which report, and for which days. */
export function ReportFilters({ report }: { report: ReturnType<typeof useReport> }) {
  const { choice, chooseType, choosePeriod, isLoading } = report;
  // Needed by the type chooser, which has the boxes of the whole form checked before it acts. If
  // one is wrong, it returns early and the type stays as it was.
  const form = useRef<HTMLFormElement>(null);
  return (
    <form
      ref={form}
      className="flex flex-wrap items-start gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:grid phone:grid-cols-[repeat(auto-fit,minmax(8.5rem,1fr))] phone:p-3"
      // A plain form: another report can be chosen while one is on its way.
      onSubmit={(event) => {
        // Otherwise the browser would submit the form itself and load the page anew, losing the
        // state.
        event.preventDefault();
        report.load();
      }}
    >
      <Field
        label="Report Type"
        hint={REPORT_TYPES.find(({ value }) => value === choice.type)?.description}
        className="max-w-md flex-1 basis-80 phone:col-span-full phone:max-w-none"
      >
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            value={choice.type}
            options={REPORT_TYPES}
            onChange={(picked) => {
              // Another report is loaded at once, with the days that stand beside it.
              if (form.current && tellWrongBox(form.current)) return;
              // Looking the picked value up narrows it to a ReportType without a cast; a value
              // that isn't in the list finds nothing and is ignored.
              const type = REPORT_TYPES.find(({ value }) => value === picked)?.value;
              if (type) chooseType(type);
            }}
          />
        )}
      </Field>
      {(['from', 'to'] as const).map((end) => (
        <Field key={end} label={end === 'from' ? 'From' : 'To'} className="w-40 phone:w-auto">
          {(box) => (
            <DateInput
              {...box}
              className="field-box"
              value={choice[end]}
              onChange={({ target }) => choosePeriod({ [end]: target.value })}
            />
          )}
        </Field>
      ))}
      <Button type="submit" tone="primary" busy={isLoading} className="mt-5 phone:col-span-full phone:mt-0">
        <RefreshCw className="size-4" aria-hidden />
        Load
      </Button>
    </form>
  );
}
