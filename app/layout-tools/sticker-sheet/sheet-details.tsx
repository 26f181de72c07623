/*
 * Shows the pairs of name and value that `sheetDetails` works out, in its order. The name is also
 * the key of its row, so two pairs of one sheet mustn't share a name.
 */
import { PanelBox } from './panel-box.tsx';
import { type StickerSettings, type StickerSheet, sheetDetails } from './sheet.ts';

export function SheetDetails({ settings, sheet }: { settings: StickerSettings; sheet: StickerSheet }) {
  return (
    <PanelBox label="Sheet Details" title="Sheet Details">
      <dl className="flex flex-col gap-1 text-xs">
        {sheetDetails(settings, sheet).map(([name, value]) => (
          <div key={name} className="flex justify-between gap-3">
            <dt className="shrink-0 text-slate-500">{name}</dt>
            <dd className="min-w-0 break-words text-right font-medium text-slate-800">{value}</dd>
          </div>
        ))}
      </dl>
    </PanelBox>
  );
}
