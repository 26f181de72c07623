/*
 * Edits the list of production stages and shows below it the order in which they follow each
 * other. Both lists are drawn from the same `stages`, so a renamed, added or deleted stage shows
 * in the flow as soon as the configuration changes. The flow has no data of its own: it follows
 * from the order of the array, and a new stage goes to the end.
 */
import { Trash2, Workflow } from 'lucide-react';
import { Link } from 'react-router';
import { SettingsPanel } from '#app/admin/settings/settings-section.tsx';
import { AddRowButton } from '#app/foundation/ui/add-row-button.tsx';
import { ListInput } from '#app/foundation/ui/boxes/list-input.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { changeAt, deleteStage, newStage } from './change-config.ts';
import type { PanelProps } from './configuration-section.tsx';

/**
 * `stages` is what this render shows. The edits below start from `latest` instead, so that they
 * build on the newest configuration.
 */
export function StagesPanel({ config: { productionStages: stages }, edit }: PanelProps) {
  // Replaces part of one stage and carries the rest of the configuration over. The stage is named
  // by its place, so the rows must keep the order of `productionStages`. Deleting doesn't come
  // through here: `deleteStage` gets the whole configuration and the stage's id.
  const change = (place: number, part: Partial<(typeof stages)[number]>) =>
    edit((latest) => ({ ...latest, productionStages: changeAt(latest.productionStages, place, part) }));
  return (
    <SettingsPanel
      Glyph={Workflow}
      title="Production Stages & Flow"
      action={
        <AddRowButton
          onAdd={() => edit((latest) => ({ ...latest, productionStages: [...latest.productionStages, newStage()] }))}
        >
          Stage
        </AddRowButton>
      }
    >
      <p className="text-slate-500">
        These stages change nothing on the board. The steps that orders move through there are made in the{' '}
        <Link to="/order-pipe" className="font-medium text-slate-700 underline underline-offset-4">
          Order Pipe
        </Link>
        .
      </p>
      <ul className="flex flex-col gap-2">
        {stages.map(({ id, label, substages }, place) => (
          <li key={id} className="flex flex-wrap items-center gap-2">
            <input
              autoComplete="off"
              aria-label="Stage name"
              className="field-box min-w-0 flex-1 basis-32"
              value={label}
              onChange={({ target }) => change(place, { label: target.value })}
            />
            <ListInput
              aria-label={`Sub stages of ${label}`}
              className="field-box min-w-0 flex-2 basis-40"
              placeholder="Sub stages: Cutting, Lamination"
              value={substages ?? []}
              onChange={(changed) => change(place, { substages: changed })}
            />
            <IconButton label={`Delete ${label}`} onClick={() => edit((latest) => deleteStage(latest, id))}>
              <Trash2 className="size-4" aria-hidden />
            </IconButton>
          </li>
        ))}
      </ul>
      <div className="flex flex-col gap-2 rounded-lg bg-slate-50 p-3">
        <h4 className="font-medium text-slate-700 text-xs">Flow maker</h4>
        <ol className="flex flex-wrap gap-2">
          {stages.map(({ id, label }, place) => {
            // Undefined for the last stage, which then stands alone. Stages Print, Cut and Pack
            // give "Print -> Cut", "Cut -> Pack" and "Pack"; a single stage gives just its label.
            const next = stages[place + 1];
            return (
              <li
                key={id}
                className="max-w-full break-words rounded-full border border-slate-200 bg-white px-3 py-1 text-xs"
              >
                {next ? `${label} -> ${next.label}` : label}
              </li>
            );
          })}
        </ol>
      </div>
    </SettingsPanel>
  );
}
