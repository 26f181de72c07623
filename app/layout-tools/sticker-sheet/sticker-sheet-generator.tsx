/*
 * Holds what the user chose (settings, designs, seller) and derives the rest from it: the line of
 * the seller, the sheet, the number of stickers and the plotter's commands. The boxes on the left
 * change that state, and the new sheet goes to the preview and the export buttons. What has been
 * exported is remembered here too, so that leaving the page asks only while something is
 * outstanding.
 */
import { useMemo, useState } from 'react';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { PRINTED_BY_DOMAIN } from '#app/foundation/settings.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { DesignBox } from './design-box.tsx';
import { ExportButtons } from './export-buttons.tsx';
import { LayoutBox } from './layout/layout-box.tsx';
import { MoreDesigns } from './more-designs.tsx';
import { PrintedByBox } from './printed-by-box.tsx';
import type { StickerSeller } from './records.ts';
import {
  countStickers,
  type Designs,
  designsOf,
  dpiOf,
  layoutSheet,
  NEW_STICKER_SETTINGS,
  printsAs,
  type StickerSettings,
  type StickerSheet,
} from './sheet.ts';
import { SheetDetails } from './sheet-details.tsx';
import { StickerPreview } from './sticker-preview.tsx';
import { cutCommands } from './toyocut/cut-file.ts';

/** Fills a sheet with a sticker, and leaves as PDF, on paper, and as a cut file. Nothing of it is kept. */
export function StickerSheetGenerator() {
  const [settings, setSettings] = useState(NEW_STICKER_SETTINGS);
  // Merges only the top level. Whoever changes a nested group such as `printedBy` has to pass the
  // whole group.
  const change = (changed: Partial<StickerSettings>) => setSettings((now) => ({ ...now, ...changed }));
  const [designs, setDesigns] = useState<Designs>({ main: null, extras: [] });

  const sellers = useServiceData('/sticker-sheet/sellers', { accept: asList<StickerSeller> });
  const [sellerId, setSellerId] = useState('');
  const seller = sellers.data?.find(({ id }) => String(id) === sellerId);
  // Stays empty until the sellers are loaded and one with a mobile number is chosen; `whyNotReady`
  // then asks for the agent.
  const printedBy = seller?.mobile ? `PRINTED BY ${PRINTED_BY_DOMAIN.toUpperCase()}, MOB:${seller.mobile}` : '';

  // The preview draws again for each new sheet object, so the sheet must stay the same object
  // while nothing it is made of changes.
  const sheet = useMemo(() => layoutSheet(settings, designs, printedBy), [settings, designs, printedBy]);
  const stickers = countStickers(sheet.grid);
  // Without a shape or without stickers this is '', and `lacksCutFile` then asks for no cut file.
  const cuts = useMemo(() => (sheet.shape && stickers ? cutCommands(sheet.grid, sheet.shape) : ''), [sheet, stickers]);

  /** As it was last printed or downloaded. */
  const [exported, setExported] = useState<StickerSheet | null>(null);
  /** The cuts that have left: sheets with other designs may share them. */
  const [cutFiles, setCutFiles] = useState<readonly string[]>([]);
  const hasDesigns = designsOf(sheet).length > 0;
  // An export covers the sheet only as long as `printsAs` finds the two alike, so a later change
  // can bring the question back.
  useLeaveGuard(hasDesigns && !printsAs(sheet, exported), "The sticker sheet hasn't been printed or downloaded yet.");
  // Compared as text: going back to a layout whose cuts have already left asks for nothing new.
  const lacksCutFile = cuts !== '' && !cutFiles.includes(cuts);
  useLeaveGuard(hasDesigns && lacksCutFile, "The sticker sheet's cut file hasn't been downloaded yet.");

  const hint = whyNotReady(designs, stickers, printedBy);

  return (
    <>
      <header className="flex flex-wrap items-center justify-between gap-3">
        <div>
          <h1 className="font-semibold text-xl">Sticker Sheet Generator</h1>
          <p className="text-slate-500 text-xs">{dpiOf(sheet)} DPI · PDF READY · PRINT ACCURATE</p>
        </div>
        <ExportButtons
          settings={settings}
          sheet={sheet}
          cuts={cuts}
          onPdf={setExported}
          onCutFile={(cut) => setCutFiles((all) => [...all, cut])}
        />
      </header>
      <div className="grid items-start gap-4 desk:grid-cols-[20rem_minmax(0,1fr)]">
        <div className="flex min-w-0 flex-col gap-3">
          <DesignBox design={designs.main} onChange={(main) => setDesigns((now) => ({ ...now, main }))} />
          <PrintedByBox
            sellers={sellers}
            seller={seller}
            onSeller={setSellerId}
            look={settings.printedBy}
            onLook={(changed) => change({ printedBy: { ...settings.printedBy, ...changed } })}
            line={sheet.line}
            hasStickers={stickers > 0}
          />
          <MoreDesigns
            designs={designs.extras}
            grid={sheet.grid}
            onChange={(update) => setDesigns((now) => ({ ...now, extras: update(now.extras) }))}
          />
          <LayoutBox settings={settings} sheet={sheet} onChange={change} />
          <SheetDetails settings={settings} sheet={sheet} />
          {hint && (
            <p className={hint.isProblem ? 'text-center text-red-700' : 'text-center text-slate-500'}>{hint.text}</p>
          )}
        </div>
        <StickerPreview sheet={sheet} />
      </div>
    </>
  );
}

/**
 * Names one obstacle at a time, in the order design, size, seller. A missing design is where
 * everyone starts, so it isn't shown as a problem.
 */
function whyNotReady({ main }: Designs, stickers: number, printedBy: string) {
  if (!main) return { text: 'Upload a design image to enable Print / PDF export', isProblem: false };
  // A size that is no number or too large for the page gives a grid without cells, and so no
  // stickers.
  if (!stickers) return { text: 'Enter a valid custom size to enable Print / PDF export', isProblem: true };
  if (!printedBy) return { text: 'Select the sales agent (Printed By) to enable Print / PDF export', isProblem: true };
  return null;
}
