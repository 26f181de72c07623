import { useState } from 'react';
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { lastingState } from '#app/foundation/service/lasting-state.ts';
import { parseCsv } from '#app/foundation/text/csv.ts';
import { readText } from '#app/foundation/ui/files/read-file.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import { holdWindowDuring } from '#app/foundation/ui/unsaved/hold-window.ts';
import { type PriceList, type PriceListKind, readPriceList } from './price-list.ts';
import { sendSlabs } from './send-slabs.ts';

export type ImportResult = {
  /** How many products' slabs the service has taken. */
  imported: number;
  /** Lines that weren't sent. */
  skipped: string[];
  errors: string[];
};

type Progress = { done: number; total: number };

/* A long list goes on when the page is left, which finds it here again: none is sent a second time beside itself. */
const underWay = lastingState<Partial<Record<PriceListKind, Progress>>>({});

const setProgress = (kind: PriceListKind, progress: Progress | undefined) =>
  underWay.change((before) => ({ ...before, [kind]: progress }));

const HEADER_ERRORS: Record<PriceListKind, string> = {
  cost: 'CSV must include PRODUCT CODE and at least one quantity column like 1000 or 5000.',
  rate: 'Rate CSV must include PRODUCT CODE and quantity columns.',
};

/** Loads price lists into the slabs. A cost list and a rate list may run at once; the later one's result stays. */
export function useSlabImport(products: CostTableProduct[], onStart: () => void, onReload: () => Promise<unknown>) {
  const [result, setResult] = useState<ImportResult | null>(null);
  const running = underWay.useLatest();
  const isGone = useIsGone();

  const importFile = async (kind: PriceListKind, file: File) => {
    onStart();
    setResult(null);
    setProgress(kind, { done: 0, total: 0 });
    try {
      const read = await readText(file);
      if ('problem' in read) showMessage(read.problem);
      else await holdWindowDuring(() => importText(kind, file.name, read.text));
    } finally {
      setProgress(kind, undefined);
    }
  };

  const importText = async (kind: PriceListKind, fileName: string, text: string) => {
    const list = readPriceList(parseCsv(text), products, kind);
    if (!list) return setResult({ imported: 0, skipped: [], errors: [HEADER_ERRORS[kind]] });
    if (list.lines.length > 0 && !(await askAboutHeadings(list))) return;
    const total = list.lines.length;
    setProgress(kind, { done: 0, total });
    const errors = await sendSlabs(list.lines, kind, (done) => setProgress(kind, { done, total }));
    const found = { imported: total - errors.length, skipped: list.skipped, errors };
    const left = shownMessages(found);
    if (!isGone()) setResult(found);
    else if (left.length > 0) showMessage([countText(found), ...left].join('\n'), { title: fileName });
    await onReload();
  };

  return { result, running, importFile };
}

/** Asks whether a list may go without the columns whose headings say something else than a quantity. */
async function askAboutHeadings({ otherHeadings, quantities }: PriceList): Promise<boolean> {
  if (otherHeadings.length === 0) return true;
  const left = otherHeadings.map((heading) => `"${heading}"`).join(', ');
  return askQuestion(`Left out, as they name no quantity: ${left}.\nRead as quantities: ${quantities.join(', ')}.`, {
    title: 'Import without some columns?',
    yes: 'Import',
    danger: true,
  });
}

/** "Imported 19 products. Skipped 2." */
export function countText({ imported, skipped }: ImportResult): string {
  const left = skipped.length > 0 ? ` Skipped ${skipped.length}.` : '';
  return `Imported ${imported} product${imported === 1 ? '' : 's'}.${left}`;
}

export const MOST_MESSAGES = 30;

/** The first of what was refused or left out. */
export function shownMessages({ errors, skipped }: ImportResult): string[] {
  return [...errors, ...skipped].slice(0, MOST_MESSAGES);
}

export type SlabImport = ReturnType<typeof useSlabImport>;
