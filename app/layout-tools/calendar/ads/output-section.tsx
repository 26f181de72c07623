/*
 * Offers the calendars and the print options, and makes the PDF or the zip of JPGs. Both downloads
 * go through one path: reload the list, find the calendar in it, ask about empty sections, then
 * make the file from that fresh record. The options belong to the parent and are changed through
 * onChange. Only the typed gap and the failure text are kept here.
 */
import { useState } from 'react';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { downloadBlob } from '#app/foundation/ui/files/download.ts';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import type { CalendarWork } from '../calendar-layout-tab.tsx';
import { readInches } from '../form.ts';
import { InchesField } from '../inches-field.tsx';
import {
  CALENDAR_DPI_CHOICES,
  type CalendarOutput,
  JPEG_QUALITY_CHOICES,
  makeCalendarPdf,
  makeCalendarZip,
  pdfFileName,
  zipFileName,
} from '../output.ts';
import { type CalendarRecord, calendarSlots, findAsset, pagesOf } from '../records.ts';
import type { Calendars } from '../use-calendars.ts';

const RESOLUTIONS = CALENDAR_DPI_CHOICES.map((dpi) => ({ value: String(dpi), label: `${dpi} DPI` }));
/**
 * Only the two ends of the scale get a note. The other qualities show the bare number.
 */
const QUALITY_NOTES: Record<number, string> = { 10: ' (best)', 1: ' (smallest file)' };
const QUALITIES = JPEG_QUALITY_CHOICES.map((quality) => ({
  value: String(quality),
  label: `${quality}${QUALITY_NOTES[quality] ?? ''}`,
}));

/**
 * Everything but the gap text is controlled from outside: a choice is reported and comes back as a
 * prop.
 */
type OutputSectionProps = {
  calendars: readonly CalendarRecord[];
  /**
   * Undefined until one is chosen, or after the chosen one was deleted. The options and buttons
   * are hidden then.
   */
  calendar: CalendarRecord | undefined;
  onChoose: (id: string) => void;
  output: CalendarOutput;
  /**
   * Takes only the fields that change, and the parent merges them into the rest.
   */
  onChange: (changed: Partial<CalendarOutput>) => void;
  work: CalendarWork;
  reload: Calendars['reload'];
};

/** Chooses a calendar, and writes its files. */
export function OutputSection(props: OutputSectionProps) {
  const { calendars, calendar, onChoose, output, onChange, work, reload } = props;
  // The text as typed, apart from the number in output. If the field showed the number itself, a
  // half-typed "0." would turn into "0" under the user's hands.
  const [gap, setGap] = useState(String(output.gapIn));
  const failure = useFailure();

  // The steps that both downloads share. The make function gets the reloaded record and not the
  // one on the screen, so the file holds the designs as they are now.
  const download = async (make: (calendar: CalendarRecord) => Promise<void>) => {
    if (!calendar) return;
    // Names the calendar in the message, since another one may have been chosen by the time a long
    // job fails.
    const fail = (text: string) => failure.tell(`Download of "${calendar.name}"`, text);
    failure.clear();
    // The check and the question are part of the job too, so the buttons stay disabled from the
    // press to the end.
    await work.run(async () => {
      // A colleague may have replaced a design since the page was opened.
      const latest = (await reload())?.find(({ id }) => id === calendar.id);
      // Covers both a reload that gave no list and a list in which this calendar is gone.
      if (!latest) return fail("Couldn't check whether the designs are still the same. Please try again.");
      // Counted by the slots that the layout needs. A calendar with 49 slots of which 45 have an
      // image gives 4.
      const missing = calendarSlots(latest.config).filter((slot) => !findAsset(latest, slot)).length;
      const question = `${missing} section(s) have no image yet and will print blank. Download anyway?`;
      // A "no" ends the job without a message, as nothing has failed.
      if (missing > 0 && !(await askQuestion(question, { yes: 'Download' }))) return;
      try {
        await make(latest);
      } catch (cause) {
        // The one place where a failure of either download is told.
        fail((cause as Error).message);
      }
    });
  };
  // The output used here is the one from the render in which the button was pressed. Options
  // changed during a long job do not reach the file being made.
  const downloadPdf = () =>
    download(async (chosen) =>
      downloadBlob(pdfFileName(chosen, output), await makeCalendarPdf(chosen, output, work.setProgress)),
    );
  const downloadZip = () =>
    download(async (chosen) => {
      // Caught here only to add advice, then thrown on to the handler in download, which shows it.
      try {
        downloadBlob(zipFileName(chosen, output), await makeCalendarZip(chosen, output, work.setProgress));
      } catch (cause) {
        // Drops one full stop at the end, because the sentence around it adds its own: "Out of
        // memory." becomes "Could not make the JPGs: Out of memory. If the page is large, …".
        const reason = (cause as Error).message.replace(/\.$/, '');
        throw new Error(`Could not make the JPGs: ${reason}. If the page is large, try a lower DPI.`);
      }
    });

  return (
    <section
      aria-label="Download"
      className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3"
    >
      <div className="flex flex-wrap items-end gap-3">
        <Field label="Calendar" className="w-64 phone:w-full">
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              value={calendar?.id ?? ''}
              options={[
                { value: '', label: 'Choose a calendar…' },
                ...calendars.map(({ id, name }) => ({ value: id, label: name })),
              ]}
              onChange={(id) => {
                // The message was about the calendar chosen before.
                failure.clear();
                onChoose(id);
              }}
            />
          )}
        </Field>
        {calendar && (
          <>
            <Field label="Resolution (PDF & JPG)">
              {(box) => (
                <MobileSelect
                  {...box}
                  className="field-box"
                  value={String(output.dpi)}
                  options={RESOLUTIONS}
                  onChange={(dpi) => onChange({ dpi: Number(dpi) })}
                />
              )}
            </Field>
            <Field label="JPG quality">
              {(box) => (
                <MobileSelect
                  {...box}
                  className="field-box"
                  value={String(output.quality)}
                  options={QUALITIES}
                  onChange={(quality) => onChange({ quality: Number(quality) })}
                />
              )}
            </Field>
            <InchesField
              label="Space between sections (in)"
              value={gap}
              onChange={(typed) => {
                // The field keeps exactly what was typed, even when it is no usable number yet.
                setGap(typed);
                // The number is always usable: text that reads as NaN counts as 0, and -0.5 is
                // raised to 0.
                onChange({ gapIn: Math.max(0, readInches(typed) || 0) });
              }}
              className="w-44 [&_input]:w-[90px]"
            />
          </>
        )}
      </div>
      {calendar && (
        <>
          <div className="flex flex-wrap gap-x-6 gap-y-1">
            <label className="flex items-center gap-2 phone:min-h-11">
              <input
                type="checkbox"
                checked={output.border}
                onChange={({ target }) => onChange({ border: target.checked })}
              />
              Faint grey border
            </label>
            <label
              className="flex items-center gap-2 phone:min-h-11"
              title="Cuts the white / transparent margin a design file may have, so every gap is the same"
            >
              <input
                type="checkbox"
                checked={output.trim}
                onChange={({ target }) => onChange({ trim: target.checked })}
              />
              Trim white edges of images
            </label>
          </div>
          <div className="flex flex-wrap items-center gap-2">
            <Button tone="primary" disabled={work.isBusy} onClick={downloadPdf}>
              ⬇ Download PDF
            </Button>
            <Button disabled={work.isBusy} onClick={downloadZip}>
              Download JPG (zip)
            </Button>
            <p className="text-slate-500 text-xs">
              {calendar.config.sizeName} · {calendar.config.leaves} leaf · {pagesOf(calendar.config).length} pages ·{' '}
              {calendar.assets.length}/{calendarSlots(calendar.config).length} images uploaded
            </p>
          </div>
          {failure.text && (
            <p role="alert" className="text-red-700">
              {failure.text}
            </p>
          )}
        </>
      )}
    </section>
  );
}
