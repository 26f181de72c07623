import type { HandleBagLayout } from '#app/catalog/rate-calculator/records.ts';
import { FigureRow, ResultCard } from '#app/catalog/rate-calculator/results/result-card.tsx';

/** How the service cuts the flaps and walls of a handle bag from the fabric roll. */
export function CuttingLayout({ layout }: { layout: HandleBagLayout }) {
  return (
    <ResultCard title="Cutting layout">
      <dl className="divide-y divide-slate-100">
        {layoutRows(layout).map(([label, value]) => (
          <FigureRow key={label} label={label}>
            {value}
          </FigureRow>
        ))}
      </dl>
    </ResultCard>
  );
}

function layoutRows(layout: HandleBagLayout): [label: string, value: string][] {
  const rows: [string, string][] = [
    ['Sheet size', `${layout.sheetAcross} × ${layout.sheetAlong} in`],
    ['Flaps per sheet', `${layout.flapsPerSheet} (flap ${layout.flapA} × ${layout.flapB} in)`],
    ['Sheets across the roll', String(layout.sheetsAcross)],
    ['Total sheets', layout.sheetsNeeded.toLocaleString()],
    ['Flap waste', `${layout.flapWastePct.toFixed(2)}%`],
  ];
  // A bag without a gusset has no walls; the service may then send null as well as nothing.
  if ((layout.wallStripsAcross ?? null) === null) return rows;
  return [
    ...rows,
    ['Wall strips across the roll', `${layout.wallStripsAcross} (wall ${layout.wallWidth} × ${layout.wallLength} in)`],
    ['Wall waste', `${(layout.wallWastePct ?? 0).toFixed(2)}%`],
  ];
}
