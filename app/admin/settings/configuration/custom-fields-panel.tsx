/*
 * Edits one of the two lists of custom fields, those of orders or those of items.
 * `CustomFieldsPanel` picks the list and turns a change of that list into a change of the whole
 * configuration; `CustomFieldEditor` draws the rows and knows nothing of the configuration around
 * them. Changes travel upwards as functions, from a row to the editor's `onChange` and on to
 * `edit`.
 */
import { FileText, Trash2 } from 'lucide-react';
import { SettingsPanel } from '#app/admin/settings/settings-section.tsx';
import type { CustomFieldDef } from '#app/business/orders/custom-fields.ts';
import { AddRowButton } from '#app/foundation/ui/add-row-button.tsx';
import { ListInput } from '#app/foundation/ui/boxes/list-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { CUSTOM_FIELD_TYPES, changeAt, newField } from './change-config.ts';
import type { PanelProps } from './configuration-section.tsx';

/**
 * The type's own name serves as both value and label, so a new entry in `CUSTOM_FIELD_TYPES`
 * appears in the select without further work here.
 */
const TYPES = CUSTOM_FIELD_TYPES.map((type) => ({ value: type, label: type }));

type CustomFieldsPanelProps = PanelProps & { title: string; kind: 'order' | 'item' };

export function CustomFieldsPanel({ title, kind, config, edit }: CustomFieldsPanelProps) {
  // Serves as the key for reading and for writing. With kind 'item', the rows come from
  // `config.itemFields` and an edit replaces `itemFields` alone, while the spread carries
  // `orderFields` over untouched.
  const list = kind === 'order' ? 'orderFields' : 'itemFields';
  return (
    <SettingsPanel
      Glyph={FileText}
      title={title}
      action={
        <AddRowButton onAdd={() => edit((latest) => ({ ...latest, [list]: [...latest[list], newField(kind)] }))}>
          Add
        </AddRowButton>
      }
    >
      <CustomFieldEditor
        fields={config[list]}
        onChange={(change) => edit((latest) => ({ ...latest, [list]: change(latest[list]) }))}
      />
    </SettingsPanel>
  );
}

type CustomFieldEditorProps = {
  fields: readonly CustomFieldDef[];
  /**
   * Takes a function instead of a finished list, so that a change is made to the list `edit` hands
   * in and not to the `fields` of an earlier render.
   */
  onChange: (change: (fields: CustomFieldDef[]) => CustomFieldDef[]) => void;
};

function CustomFieldEditor({ fields, onChange }: CustomFieldEditorProps) {
  // The button that adds a field sits in the panel's header, so it stays within reach when this
  // text replaces the list.
  if (fields.length === 0) return <p className="text-slate-500">No custom fields yet.</p>;
  return (
    <ul className="flex flex-col gap-2">
      {fields.map((field, place) => {
        // Finds the field by its place, so the rows must be drawn unfiltered and in the order of
        // the stored list. Deleting goes by id instead. The id is also the React key, which lets
        // an input keep its focus while the label is being typed.
        const change = (part: Partial<CustomFieldDef>) => onChange((latest) => changeAt(latest, place, part));
        return (
          <li key={field.id} className="flex flex-wrap items-center gap-2 rounded-lg bg-slate-50 p-2">
            <input
              autoComplete="off"
              aria-label="Field name"
              className="field-box min-w-0 flex-1 basis-32"
              value={field.label}
              onChange={({ target }) => change({ label: target.value })}
            />
            <MobileSelect
              ariaLabel={`Type of ${field.label}`}
              className="field-box w-28"
              value={field.type}
              options={TYPES}
              onChange={(type) => change({ type: type as CustomFieldDef['type'] })}
            />
            <label className="flex items-center gap-1.5 phone:min-h-11 touch:min-h-11">
              <input
                type="checkbox"
                className="size-4 accent-brand"
                checked={field.required === true}
                onChange={({ target }) => change({ required: target.checked })}
              />
              Req
            </label>
            <IconButton
              label={`Delete ${field.label}`}
              onClick={() => onChange((latest) => latest.filter(({ id }) => id !== field.id))}
            >
              <Trash2 className="size-4" aria-hidden />
            </IconButton>
            {field.type === 'select' && (
              <ListInput
                aria-label={`Options of ${field.label}`}
                className="field-box basis-full"
                placeholder="Options: Small, Medium, Large"
                value={field.options ?? []}
                onChange={(options) => change({ options })}
              />
            )}
          </li>
        );
      })}
    </ul>
  );
}
