import { useState } from 'react';
import { lastingState } from '#app/foundation/service/lasting-state.ts';
import { loadProblem } from '#app/foundation/service/load-problem.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { AdsStep } from './ads/ads-step.tsx';
import { CreateStep } from './create/create-step.tsx';
import type { CalendarLeaves, CalendarRecord } from './records.ts';
import { useCalendars } from './use-calendars.ts';

const STEPS = [
  { id: 'create', label: '1 · Create / Edit Calendar' },
  { id: 'ads', label: '2 · Set Ads & Download' },
] as const;

/** Wall calendars: first their pages, then what is printed on them. */
export function CalendarLayoutTab() {
  const [step, setStep] = useState<(typeof STEPS)[number]['id']>('create');
  const lists = useCalendars();
  const { calendars, sizes } = lists;
  const work = useCalendarWork();
  const draft = useCalendarDraft();
  const error = calendars.error ?? sizes.error;

  return (
    <Tabs label="Calendar steps" tabs={STEPS} active={step} onChange={setStep} phoneColumns>
      {/* It has its line from the start: nothing below it moves when a design is uploaded. */}
      <p aria-live="polite" className="-my-2 min-h-5 text-slate-600">
        {work.progress}
      </p>
      {error && (
        <RetryNotice busy={calendars.isReloading || sizes.isReloading} onRetry={lists.reload}>
          {loadProblem(error) ?? error.message}
        </RetryNotice>
      )}
      {!calendars.data && !error && <p className="py-8 text-center text-slate-500">Loading calendars…</p>}
      {calendars.data && (
        <>
          <KeptTab isOpen={step === 'create'}>
            <CreateStep lists={lists} work={work} draft={draft} />
          </KeptTab>
          <KeptTab isOpen={step === 'ads'}>
            <AdsStep lists={lists} work={work} draft={draft} />
          </KeptTab>
        </>
      )}
    </Tabs>
  );
}

/** What the first step edits. The second one tells which designs wait there to be saved. */
function useCalendarDraft() {
  /** As it was when it was chosen or last saved; none for a new calendar. */
  const [edited, setEdited] = useState<CalendarRecord | null>(null);
  /** The chosen designs, by their slots. Another number of leaves has other months on its pages, and so other designs. */
  const [pending, setPending] = useState<Partial<Record<CalendarLeaves, PendingDesigns>>>({});
  return {
    edited,
    setEdited,
    pendingOf: (leaves: CalendarLeaves) => pending[leaves] ?? NO_DESIGNS,
    changePending: (leaves: CalendarLeaves, change: (now: PendingDesigns) => PendingDesigns) =>
      setPending((all) => ({ ...all, [leaves]: change(all[leaves] ?? NO_DESIGNS) })),
    forgetPending: () => setPending({}),
  };
}

export type PendingDesigns = ReadonlyMap<string, File>;
const NO_DESIGNS: PendingDesigns = new Map();

export type CalendarDraft = ReturnType<typeof useCalendarDraft>;

const latestProgress = lastingState('');

const setProgress = (text: string) => latestProgress.change(() => text);

/** One thing at a time is saved, uploaded or printed, in both steps together. It goes on when the page is left. */
function useCalendarWork() {
  const { run, isBusy } = useLongRuns('calendars');
  const progress = latestProgress.useLatest();
  return {
    isBusy: isBusy('work'),
    progress,
    setProgress,
    run: (action: () => Promise<unknown>) =>
      run('work', async () => {
        try {
          await action();
        } finally {
          setProgress('');
        }
      }),
  };
}

export type CalendarWork = ReturnType<typeof useCalendarWork>;
