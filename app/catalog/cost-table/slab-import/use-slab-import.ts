import { useState } from 'react';
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { parseCsv } from '#app/foundation/text/csv.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/message-box.ts';
import { readText } from '#app/foundation/ui/read-file.ts';
import { useLeaveGuard } from '#app/foundation/ui/use-leave-guard.ts';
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

const HEADER_ERRORS: Record<PriceListKind, string> = {
  cost: 'CSV must include PRODUCT CODE and at least one quantity column like 1000 or 5000.',
  rate: 'Rate CSV must include PRODUCT CODE and quantity columns.',
};

/** Loads price lists into the slabs. A cost list and a rate list may run at once; the later one's result stays. */
export function useSlabImport(products: CostTableProduct[], onStart: () => void, onReload: () => Promise<unknown>) {
  const [result, setResult] = useState<ImportResult | null>(null);
  const [running, setRunning] = useState<Partial<Record<PriceListKind, Progress>>>({});
  const setProgress = (kind: PriceListKind, progress: Progress | undefined) =>
    setRunning((before) => ({ ...before, [kind]: progress }));
  useLeaveGuard(
    Boolean(running.cost || running.rate),
    "Prices are still being imported. If you leave now, you won't see what was left out.",
  );

  const importFile = async (kind: PriceListKind, file: File) => {
    onStart();
    setResult(null);
    setProgress(kind, { done: 0, total: 0 });
    try {
      const read = await readText(file);
      if ('problem' in read) showMessage(read.problem);
      else await importText(kind, read.text);
    } finally {
      setProgress(kind, undefined);
    }
  };

  const importText = async (kind: PriceListKind, text: string) => {
    const list = readPriceList(parseCsv(text), products, kind);
    if (!list) {
      setResult({ imported: 0, skipped: [], errors: [HEADER_ERRORS[kind]] });
      return;
    }
    if (list.lines.length > 0 && !(await askAboutHeadings(list))) return;
    const total = list.lines.length;
    setProgress(kind, { done: 0, total });
    const errors = await sendSlabs(list.lines, kind, (done) => setProgress(kind, { done, total }));
    setResult({ imported: total - errors.length, skipped: list.skipped, errors });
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

export type SlabImport = ReturnType<typeof useSlabImport>;
