/*
 * Shows the business texts as a form and reports each edit through `onChange` as a partial
 * `BusinessData` holding just the changed field. It keeps no state: what the boxes show comes from
 * `data`, and a change appears once the parent has merged it and rendered again. Single texts,
 * lists of texts and custom fields differ in how the new value is built. A list is handed over
 * whole, as a changed copy, since the parent's merge replaces fields and doesn't look inside them.
 */
import { AddRowButton } from '#app/foundation/ui/add-row-button.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { ListEditor } from './list-editor.tsx';
import { type BusinessData, type ExtraField, makeLocalId } from './records.ts';

/**
 * The fields with one text, apart from those with a list, so that `bind` and `bindList` can't be
 * given a field of the wrong shape.
 */
type TextName = 'header' | 'subheader' | 'bulletHeading' | 'body' | 'backsideHeading';
type ListName = 'mobiles' | 'addresses' | 'bullets' | 'backsideBullets';
type BusinessSectionProps = { data: BusinessData; onChange: (changed: Partial<BusinessData>) => void };

/** What is to stand on the print. */
export function BusinessSection({ data, onChange }: BusinessSectionProps) {
  // The result is spread into a `TextField`, which ties the box to one field for both reading and
  // writing.
  const bind = (field: TextName) => ({
    value: data[field],
    onChange: (text: string) => onChange({ [field]: text }),
  });
  const bindList = (field: ListName) => ({
    values: data[field],
    // The new entry is an empty text, which gives an empty box to type in. The prompt leaves out
    // empty entries when it joins a list.
    onAdd: () => onChange({ [field]: [...data[field], ''] }),
    // `with` copies the list and swaps one entry, so the array in the parent's state stays as it
    // was. It throws a RangeError for an index outside the list; the indexes come from the rows
    // drawn from this same list.
    onChange: (index: number, text: string) => onChange({ [field]: data[field].with(index, text) }),
    onRemove: (index: number) => onChange({ [field]: data[field].toSpliced(index, 1) }),
  });
  const { extraFields } = data;
  // Extra fields are found by `id` and not by place, so the label and value boxes of a row keep to
  // their field when another is removed. An `id` that is no longer there changes nothing.
  const changeExtra = (id: string, changed: Partial<ExtraField>) =>
    onChange({ extraFields: extraFields.map((field) => (field.id === id ? { ...field, ...changed } : field)) });

  return (
    <FormSection
      title={
        <span className="flex items-center justify-between gap-2">
          Business Data
          <AddRowButton
            onAdd={() =>
              onChange({ extraFields: [...extraFields, { id: makeLocalId(), label: 'Extra Matter', value: '' }] })
            }
          >
            Add Field
          </AddRowButton>
        </span>
      }
    >
      <div className="grid grid-cols-2 gap-3 phone:grid-cols-1">
        <TextField label="Header / Shop Name" {...bind('header')} />
        <TextField label="Subheader / Tagline" {...bind('subheader')} />
        <TextField label="Bullet Heading" {...bind('bulletHeading')} />
        <TextField label="Backside Heading" {...bind('backsideHeading')} />
        <TextField label="Body / Message" {...bind('body')} className="col-span-full" />
        <ListEditor title="Mobiles" addLabel="Add Mobile" {...bindList('mobiles')} />
        <ListEditor title="Addresses" addLabel="Add Address" {...bindList('addresses')} />
        <ListEditor title="Bullets" addLabel="Add Bullet" {...bindList('bullets')} />
        <ListEditor title="Backside Bullets" addLabel="Add Backside Bullet" {...bindList('backsideBullets')} />
        {extraFields.map(({ id, label, value }) => (
          <fieldset
            key={id}
            className="col-span-full flex min-w-0 flex-col gap-2 rounded-lg border border-slate-200 bg-slate-50 p-3"
          >
            <div className="flex items-center justify-between gap-2">
              <legend className="contents font-medium">Custom Field</legend>
              <Button
                small
                tone="quiet"
                // As in a list of texts.
                onClick={({ detail }) =>
                  detail < 2 && onChange({ extraFields: extraFields.filter((field) => field.id !== id) })
                }
              >
                Remove
              </Button>
            </div>
            <div className="grid grid-cols-2 gap-2 phone:grid-cols-1">
              <input
                aria-label="Field label"
                placeholder="Field label"
                className="field-box"
                value={label}
                onChange={({ target }) => changeExtra(id, { label: target.value })}
              />
              <input
                aria-label="Field value"
                placeholder="Field value"
                className="field-box"
                value={value}
                onChange={({ target }) => changeExtra(id, { value: target.value })}
              />
            </div>
          </fieldset>
        ))}
      </div>
    </FormSection>
  );
}
