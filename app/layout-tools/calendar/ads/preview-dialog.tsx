/*
 * Shows one page of a calendar with its designs drawn in place. The effect loads the designs of
 * the page one after another, shrinks each in a worker, and hands them over as one object. Until
 * then the preview is drawn without images, under a line that says they are loading.
 */
import { useEffect, useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { inWorker } from '#app/layout-tools/image-kit/in-worker.ts';
import { loadDesign } from '../designs.ts';
import type { PageImages } from '../draw-page.ts';
import { CalendarPagePreview } from '../page-preview.tsx';
import {
  allSections,
  type CalendarRecord,
  type CalendarRenderOptions,
  findAsset,
  pageMonthLabel,
  slotKey,
} from '../records.ts';

/**
 * The limit for the drawn page. Designs are asked for at twice this, 1280, so they have pixels to
 * spare on a dense screen.
 */
const LONGEST_SIDE_PX = 640;

type PreviewDialogProps = {
  calendar: CalendarRecord;
  page: number;
  options: CalendarRenderOptions;
  onClose: () => void;
};

/** A page with its designs. They appear together, once all are there. */
export function PreviewDialog({ calendar, page, options, onClose }: PreviewDialogProps) {
  const [images, setImages] = useState<PageImages | undefined>();
  const [error, setError] = useState('');
  useEffect(() => {
    // Belongs to one run of the effect. After the dialog closes or gets another calendar, answers
    // of the old run are dropped.
    let isOpen = true;
    // The flag goes in as a function, because the loop has to see its value at each turn and not
    // the one from the start.
    loadImages(calendar, page, () => isOpen).then(
      (loaded) => isOpen && setImages(loaded),
      (failure: Error) => isOpen && setError(failure.message),
    );
    return () => {
      isOpen = false;
    };
  }, [calendar, page]);

  return (
    <Dialog
      title={`${calendar.name} — ${pageMonthLabel(calendar.config.leaves, page)}`}
      unsaved={false}
      width="large"
      onClose={onClose}
      actions={<Button onClick={onClose}>Close ✕</Button>}
    >
      {error && (
        <p role="alert" className="mb-2 text-red-700">
          {error}
        </p>
      )}
      {!images && !error && <p className="mb-2 text-slate-500">Loading designs…</p>}
      <CalendarPagePreview config={calendar.config} images={images} maxPx={LONGEST_SIDE_PX} options={options} />
    </Dialog>
  );
}

/**
 * Loads in sequence and fails as a whole: the first design that can't be fetched or read rejects
 * the promise, and the dialog shows that message.
 */
async function loadImages(calendar: CalendarRecord, page: number, isWanted: () => boolean): Promise<PageImages> {
  const images: PageImages = {};
  for (const section of allSections(calendar.config)) {
    // Stops between two designs. The incomplete result does no harm, as the caller no longer takes
    // it.
    if (!isWanted()) break;
    const slot = slotKey(section, page);
    const design = await loadDesign(calendar, slot);
    const complaint = `The image "${findAsset(calendar, slot)?.fileName}" could not be read by the browser.`;
    // A section without a design gets no entry in the result.
    if (design) images[section] = await inWorker('preview', design, 2 * LONGEST_SIDE_PX, complaint);
  }
  return images;
}
