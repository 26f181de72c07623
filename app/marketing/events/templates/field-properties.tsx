/*
 * Shows the controls for one field of a flyer template and reports each change upwards as a
 * partial field. Pictures get only the checkbox for a round crop; the others get a box that fits
 * their type, followed by the shared text properties. A typed key is turned into a free one before
 * it is reported, while its box goes on showing what was typed.
 */
import { CleanedInput } from '#app/foundation/ui/boxes/cleaned-input.tsx';
import { MobileSelect, type SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { useTypedText } from '#app/foundation/ui/boxes/use-typed-text.ts';
import { Field } from '#app/foundation/ui/field.tsx';
import { fieldKeyFrom } from '#app/marketing/box-editor/boxes.ts';
import { TextProperties } from '#app/marketing/box-editor/text-properties.tsx';
import type { FlyerField } from '#app/marketing/events/records.ts';
import { BRAND_FIELD_LABELS, CLIENT_FIELD_LABELS, FLYER_FONTS, isPicture, textLookOf } from './flyer-fields.ts';

type FieldPropertiesProps = {
  field: FlyerField;
  /** The keys that are taken. */
  otherKeys: readonly string[];
  /**
   * Gets only the properties that change. The editor spreads them over the field, so a key among
   * them renames it.
   */
  onChange: (part: Partial<FlyerField>) => void;
};

/** What can be changed of the selected field. */
export function FieldProperties({ field, otherKeys, onChange }: FieldPropertiesProps) {
  // Goes by whether the kind's start values have "circle" at all, not by its value: a logo starts
  // with false and is still a picture.
  if (isPicture(field)) {
    return (
      <label className="flex min-h-9 items-center gap-2 phone:min-h-11">
        <input
          type="checkbox"
          checked={field.circle === true}
          onChange={({ target }) => onChange({ circle: target.checked })}
        />
        Circular crop
      </label>
    );
  }
  // A field stored without brandKey or clientKey shows as firmName or businessName, the same
  // defaults that its box on the canvas uses. Nothing is written to the field until the person
  // picks a value.
  return (
    <>
      {field.type === 'TEXT' && (
        <KeyField
          value={field.key}
          onChange={(text) => {
            // The field's own key isn't among otherKeys, or it would count as taken by itself.
            // With "field_2" taken by another, "Field 2" becomes "field_2_2".
            const key = fieldKeyFrom(text, otherKeys);
            if (key !== field.key) onChange({ key });
          }}
        />
      )}
      {field.type === 'BRAND_TEXT' && (
        <ValueField
          label="Brand field"
          options={BRAND_FIELD_LABELS}
          value={field.brandKey || 'firmName'}
          onChange={(brandKey) => onChange({ brandKey })}
        />
      )}
      {field.type === 'CLIENT_TEXT' && (
        <ValueField
          label="Client field"
          options={CLIENT_FIELD_LABELS}
          value={field.clientKey || 'businessName'}
          onChange={(clientKey) => onChange({ clientKey })}
        />
      )}
      <TextProperties value={textLookOf(field)} onChange={onChange} fonts={FLYER_FONTS} sizeLabel="Size (px)" />
    </>
  );
}

/** Keeps the text as typed while it has the focus: emptied, it would else be "field" before the first new letter. */
function KeyField({ value, onChange }: { value: string; onChange: (text: string) => void }) {
  // Two texts live side by side here: the one typed, which the box shows, and the cleaned key in
  // the field, which comes back as value.
  const typed = useTypedText(value);
  return (
    <Field label="Key (used as {{key}})">
      {(box) => (
        <CleanedInput
          {...box}
          className="field-box"
          autoCapitalize="none"
          spellCheck={false}
          clean={(text) => text}
          value={typed.text}
          onValue={(text) => {
            typed.set(text);
            onChange(text);
          }}
          onBlur={typed.leave}
        />
      )}
    </Field>
  );
}

type ValueFieldProps = {
  label: string;
  options: readonly SelectOption[];
  value: string;
  onChange: (value: string) => void;
};

function ValueField({ label, ...rest }: ValueFieldProps) {
  return (
    <Field label={label}>
      {(box) => <MobileSelect {...box} {...rest} className="field-box" placeholder={label} />}
    </Field>
  );
}
