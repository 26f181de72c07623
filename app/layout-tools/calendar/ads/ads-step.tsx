/*
 * Lets one choose a calendar, fill its header and ad places with images, preview its pages and
 * download it. The chosen record is only remembered by its id and name: what is shown comes from
 * the latest list, so each reload brings fresh designs. Uploads and removals go through work.run,
 * reload the lists and then leave a note at their slot. The output options live here because both
 * the download section and the preview need them.
 */
import { useState } from 'react';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { AssetSlotRow } from '../asset-slot-row.tsx';
import type { CalendarDraft, CalendarWork } from '../calendar-layout-tab.tsx';
import { checkImageReadable, hasArrived, uploadDesign } from '../designs.ts';
import type { CalendarOutput } from '../output.ts';
import { formatSize, layoutCalendarPage } from '../page-layout.ts';
import {
  type CalendarRecord,
  type CalendarSection,
  DEFAULT_RENDER_OPTIONS,
  findAsset,
  pageLeafLabel,
  pageMonthLabel,
  pagesOf,
  SECTION_LABELS,
  slotKey,
} from '../records.ts';
import { removeDesign } from '../remove-design.ts';
import type { Calendars } from '../use-calendars.ts';
import { useSlotNotes } from '../use-slot-notes.ts';
import { OutputSection } from './output-section.tsx';
import { PreviewDialog } from './preview-dialog.tsx';

type AdsStepProps = { lists: Calendars; work: CalendarWork; draft: CalendarDraft };

/**
 * The order of the rows on each page. The header is not among them, since one image serves every
 * page, and the dates designs are added in step 1.
 */
const ADS = ['top', 'side', 'bottom'] as const;

/** What is printed on a calendar beside its dates, and the way to the press. */
export function AdsStep({ lists, work, draft }: AdsStepProps) {
  const calendars = lists.calendars.data ?? [];
  // Kept as it was when chosen, so that its name can still be told after the calendar has gone
  // from the list.
  const [chosen, setChosen] = useState<CalendarRecord | null>(null);
  const [output, setOutput] = useState<CalendarOutput>({ ...DEFAULT_RENDER_OPTIONS, dpi: 300, quality: 10 });
  // Counted from 0, so null and not a falsy value means that no preview is open.
  const [previewed, setPreviewed] = useState<number | null>(null);
  const notes = useSlotNotes(chosen?.id ?? '');
  // The record to show and work with. It is undefined when nothing is chosen, and also when the
  // chosen calendar is no longer in the list.
  const calendar = calendars.find(({ id }) => id === chosen?.id);
  const deletion = chosen && !calendar && (
    <p role="alert" className="text-red-700">
      "{chosen.name}" has been deleted.
    </p>
  );
  // This return has to stay below the hooks, which React needs in the same order on each render.
  // The deletion is told here as well, for the case that the last calendar was the chosen one.
  if (calendars.length === 0) {
    return (
      <>
        {deletion}
        <p className="py-8 text-center text-slate-500">No calendars yet — create one first.</p>
      </>
    );
  }

  // Makes the row of one slot, or nothing where the layout of the calendar has no such section. A
  // header row that is left out leaves its list empty, and the list then hides itself.
  const rowOf = (section: CalendarSection, page: number, shown: CalendarRecord) => {
    const slot = slotKey(section, page);
    const size = layoutCalendarPage(shown.config)[section];
    const design = findAsset(shown, slot);
    // What the last action at this slot left behind. Its error is held back once the design that
    // was sent turns up in the reloaded list, because the upload did succeed then.
    const { warning, error, sent } = notes.noteOf(slot);
    return (
      size && (
        <AssetSlotRow
          key={slot}
          label={section === 'header' ? 'Header — common to all pages' : SECTION_LABELS[section]}
          sizeIn={formatSize(size)}
          fileName={design?.fileName}
          warning={warning}
          // An upload without an answer may also be found there later.
          error={sent && hasArrived(sent.fileName, sent.before, design) ? '' : error}
          busy={work.isBusy}
          onPick={(file) =>
            work.run(async () => {
              // Clears the error of an earlier try before the upload begins, and warns about the
              // image without stopping it.
              notes.note(slot, { error: '', warning: await checkImageReadable(file) });
              // A failure comes back as a value, so the reload below takes place after a failed
              // upload too.
              const error = await uploadDesign(shown.id, slot, file, lists);
              // Has to come before the note: whether the file has arrived is judged by the list as
              // it is after the upload.
              await lists.reload();
              // Here design is still the one from the render in which the file was picked, which
              // makes it the state before the upload.
              notes.note(slot, { error, sent: { fileName: file.name, before: design } }, file.name);
            })
          }
          onRemove={async () => {
            // The question comes before work.run, so other work is not held up while it waits for
            // an answer.
            if (!(await askQuestion('Remove this image?', { yes: 'Remove', danger: true }))) return;
            await work.run(async () => {
              const error = await removeDesign(shown.id, slot, lists.reload);
              await lists.reload();
              // Without a sent file the row shows the error of a removal as it is, and does not
              // compare it with an earlier upload.
              notes.note(slot, { warning: '', error, sent: undefined }, design?.fileName);
            });
          }}
        />
      )
    );
  };

  return (
    <div className="flex flex-col gap-4 phone:gap-3">
      <OutputSection
        calendars={calendars}
        calendar={calendar}
        onChoose={(id) => {
          // The empty choice has the id '', which matches no calendar and so gives null.
          setChosen(calendars.find((other) => other.id === id) ?? null);
          // The page number belonged to the other calendar, which may have had more pages.
          setPreviewed(null);
        }}
        output={output}
        onChange={(changed) => setOutput((now) => ({ ...now, ...changed }))}
        work={work}
        reload={lists.reload}
      />
      {deletion}
      {calendar && (
        <>
          <ul className="rounded-xl border border-slate-200 bg-white p-3 empty:hidden">
            {rowOf('header', 0, calendar)}
          </ul>
          <div className="grid items-start gap-4 phone:gap-3 grid-cols-[repeat(auto-fill,minmax(min(20rem,100%),1fr))]">
            {pagesOf(calendar.config).map((page) => {
              const months = pageMonthLabel(calendar.config.leaves, page);
              const datesSlot = slotKey('dates', page);
              const dates = findAsset(calendar, datesSlot);
              // True when step 1 holds an unsaved design for this page. It must be editing this
              // same calendar, and only designs picked for the saved number of leaves count: those
              // for 2 leaves say nothing about a calendar that is stored with 6.
              const isChosen =
                draft.edited?.id === calendar.id && draft.pendingOf(calendar.config.leaves).has(datesSlot);
              return (
                <section
                  key={page}
                  aria-label={months}
                  className="flex min-w-0 flex-col gap-2 rounded-xl border border-slate-200 bg-white p-3"
                >
                  <div className="flex items-start justify-between gap-2">
                    <div>
                      <h2 className="font-semibold">{months}</h2>
                      <p className="text-slate-500 text-xs">
                        Page {page + 1} · {pageLeafLabel(page)}
                      </p>
                    </div>
                    <button
                      type="button"
                      onClick={() => {
                        // The dialog opens at once with the designs known so far. The reload is
                        // not awaited; if it brings a new record, the dialog loads its images
                        // again.
                        setPreviewed(page);
                        lists.reload();
                      }}
                      className="min-h-8 px-1 text-brand underline phone:min-h-11 touch:min-h-11"
                    >
                      Preview
                    </button>
                  </div>
                  <p className="truncate text-xs" title={dates?.fileName}>
                    Dates design:{' '}
                    {dates && !isChosen ? (
                      dates.fileName
                    ) : (
                      <span className="text-amber-800">
                        {isChosen ? 'not saved yet' : 'not uploaded (add it in step 1)'}
                      </span>
                    )}
                  </p>
                  <ul className="flex flex-col gap-2">{ADS.map((section) => rowOf(section, page, calendar))}</ul>
                </section>
              );
            })}
          </div>
        </>
      )}
      {calendar && previewed !== null && (
        <PreviewDialog
          key={previewed}
          calendar={calendar}
          page={previewed}
          options={output}
          onClose={() => setPreviewed(null)}
        />
      )}
    </div>
  );
}
