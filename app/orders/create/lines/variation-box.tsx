/*
 * Shows one detail of an order line as a select, a read-only box or a text input with suggestions,
 * depending on the field and on what there is to choose. The line itself lives with the caller: an
 * edit goes out through `onChange` as text, and the changed line comes back as a prop. Just the
 * text being typed is kept here, until the box loses the focus.
 */
import { useState } from 'react';
import type { OwnFieldValues, VariationField } from '#app/business/products/records.ts';
import { onlyDigits } from '#app/foundation/text/clean-text.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { SuggestionInput } from '#app/foundation/ui/boxes/suggestion-input.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import type { Catalogue } from './catalogue.ts';
import { ownValues } from './line-variation.ts';
import { lineEntry, type OrderEntryLine } from './order-line.ts';
import { variationSuggestions } from './variation-suggestions.ts';

type VariationBoxProps = {
  field: VariationField;
  line: OrderEntryLine;
  catalogue: Catalogue;
  onChange: (text: string) => void;
  /** After a choice from the list. */
  goOn: () => void;
};

const SIDES = [
  { value: '', label: 'Any' },
  { value: 'SINGLE_SIDE', label: 'Single' },
  { value: 'DOUBLE_SIDE', label: 'Double' },
];

/** One detail by which a line is narrowed down to its product. */
export function VariationBox({ field, line, catalogue, onChange, goOn }: VariationBoxProps) {
  // Without `typed` this gives the full list, as the paper select needs; the text input passes its
  // text to filter the list.
  const suggest = (typed?: string) => variationSuggestions(field, line, catalogue, typed);
  return (
    <div className="min-w-20 flex-1">
      <Field label={field.label} required={field.required}>
        {(attributes) => {
          // The entry name is built from `field.id`, as in `openBoxes`, so that the focus can find
          // this box.
          const box = {
            ...attributes,
            'data-entry': lineEntry(line, field.id),
            className: 'field-box px-2',
            disabled: line.fromOffer,
          };
          if (field.builtIn === 'sides') {
            return <MobileSelect {...box} options={SIDES} value={line.sides} onChange={onChange} />;
          }
          if (field.builtIn === 'paperType') {
            // A line of the offer looks up no papers and so gets the read-only box, as does a line
            // for which neither the products nor the category's setup name one.
            const papers = line.fromOffer ? [] : suggest();
            if (papers.length === 0) return <input {...box} readOnly value={line.paperType || '-'} />;
            return <MobileSelect {...box} {...paperChoice(papers, line.paperType)} onChange={onChange} />;
          }
          const value = textOf(field, line, ownValues(line, catalogue));
          return <DetailInput {...box} field={field} value={value} suggest={suggest} onChange={onChange} goOn={goOn} />;
        }}
      </Field>
    </div>
  );
}

/** The line may have its paper in another spelling, or one that no product has any more. */
function paperChoice(papers: string[], paperType: string) {
  // "art card " on the line becomes "Art Card" if the list spells it so, because the select needs
  // a value equal to one of its options. A paper without a match stays as it is and joins the
  // options below; the Set drops it where it is there already.
  const value = papers.find((paper) => paper.toLowerCase() === paperType.trim().toLowerCase()) ?? paperType;
  const options = [...new Set(['', ...papers, value])].map((paper) => ({ value: paper, label: paper || '-' }));
  return { options, value };
}

const PLACEHOLDERS: Record<string, string> = { sizeInches: '4x5', gsm: '70' };

type DetailInputProps = {
  id: string;
  className: string;
  disabled: boolean;
  field: VariationField;
  /** As the line has it. */
  value: string;
  suggest: (typed: string) => string[];
  onChange: (text: string) => void;
  goOn: () => void;
};

/** A detail that is typed, with what the products have under it. */
function DetailInput({ field, value, suggest, onChange, goOn, ...box }: DetailInputProps) {
  // What is typed stays as it is, also an emptied box, whatever the product fills in meanwhile.
  const [typed, setTyped] = useState<string | null>(null);
  const isGsm = field.builtIn === 'gsm';
  // The box shows this text until the blur sets it back to null; then the line's value stands
  // there again, which may be what the product filled in.
  const take = (text: string) => {
    setTyped(text);
    onChange(text);
  };
  return (
    <SuggestionInput
      {...box}
      inputMode={isGsm ? 'numeric' : undefined}
      placeholder={PLACEHOLDERS[field.builtIn ?? '']}
      value={typed ?? value}
      clean={isGsm ? onlyDigits : undefined}
      onValue={take}
      onBlur={() => setTyped(null)}
      from={suggest}
      itemKey={(suggestion) => suggestion}
      onPick={(suggestion) => {
        // The choice goes into the line before the focus moves on.
        take(suggestion);
        goOn();
      }}
    >
      {(suggestion) => suggestion}
    </SuggestionInput>
  );
}

function textOf({ id, builtIn }: VariationField, line: OrderEntryLine, values: OwnFieldValues): string {
  // An empty text lets the placeholder show, which a "0" would hide.
  if (builtIn === 'gsm') return line.gsm > 0 ? String(line.gsm) : '';
  return builtIn ? line[builtIn] : (values[id] ?? '');
}
