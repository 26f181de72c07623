/*
 * Edits the tags for the Virtual CEO cards: their names, their colours and which of them exist.
 * Names, colours and new tags go through `changeTags`, which works on the list alone, while
 * deleting hands the whole configuration to `deleteTag`. Both end in the shared `edit`.
 */
import { Tag, Trash2 } from 'lucide-react';
import { SettingsPanel } from '#app/admin/settings/settings-section.tsx';
import { AddRowButton } from '#app/foundation/ui/add-row-button.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import type { VirtualCeoTag } from '#app/frame/navigation/erp-config.ts';
import { changeAt, deleteTag, newTag, VIRTUAL_CEO_TAG_COLORS } from './change-config.ts';
import type { PanelProps } from './configuration-section.tsx';

/**
 * A configuration may lack the list, which then shows as "No tags yet." A colour button is pressed
 * only if its text equals the stored colour exactly, so a colour outside `VIRTUAL_CEO_TAG_COLORS`
 * leaves them all unpressed.
 */
export function TagsPanel({ config: { virtualCeoTags: tags = [] }, edit }: PanelProps) {
  // The default above covers only the list of this render. `latest` is read afresh and needs its
  // own fallback, or the first tag would be spread from undefined and throw.
  const changeTags = (change: (tags: VirtualCeoTag[]) => VirtualCeoTag[]) =>
    edit((latest) => ({ ...latest, virtualCeoTags: change(latest.virtualCeoTags ?? []) }));
  return (
    <SettingsPanel
      Glyph={Tag}
      title="Virtual CEO Card Tags"
      action={<AddRowButton onAdd={() => changeTags((latest) => [...latest, newTag()])}>Tag</AddRowButton>}
    >
      {tags.length === 0 && <p className="text-slate-500">No tags yet.</p>}
      <ul className="flex flex-col gap-2">
        {tags.map(({ id, label, color }, place) => (
          <li key={id} className="flex flex-wrap items-center gap-2">
            <input
              autoComplete="off"
              aria-label="Tag name"
              className="field-box min-w-0 flex-1 basis-40"
              value={label}
              onChange={({ target }) => changeTags((latest) => changeAt(latest, place, { label: target.value }))}
            />
            <div className="flex flex-wrap items-center">
              {VIRTUAL_CEO_TAG_COLORS.map((choice) => (
                <button
                  key={choice}
                  type="button"
                  title={choice}
                  aria-label={`Colour ${choice} for ${label}`}
                  aria-pressed={choice === color}
                  className="group p-1.5 phone:p-2.5 touch:p-2.5"
                  onClick={() => changeTags((latest) => changeAt(latest, place, { color: choice }))}
                >
                  <span
                    className="block size-5 rounded-full ring-slate-700 ring-offset-2 group-aria-pressed:ring-2"
                    style={{ background: choice }}
                  />
                </button>
              ))}
            </div>
            <IconButton label={`Delete ${label}`} onClick={() => edit((latest) => deleteTag(latest, id))}>
              <Trash2 className="size-4" aria-hidden />
            </IconButton>
          </li>
        ))}
      </ul>
    </SettingsPanel>
  );
}
