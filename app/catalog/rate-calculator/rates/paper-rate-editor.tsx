/*
 * Lists the paper rates and adds new ones under keys made of a parent sheet and a paper type, such
 * as 1823-map100. The map belongs to the caller: each edit, removal or addition hands a whole new
 * map to onChange, and the row shows it once it comes back as a prop. Only the half-typed new
 * paper is held here.
 */
import { type FormEvent, useState } from 'react';
import { PARENT_SHEET_SIZES } from '#app/catalog/rate-calculator/calc-products.ts';
import { CalcField, CalcInput, CalcNumber } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import type { RateMap } from '#app/catalog/rate-calculator/records.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { RateRow, withoutKey } from './rate-row.tsx';

// In the order of their use; an object would list the numeric keys by size.
const PARENTS = ['1823', '1925', '1520'].map((key) => ({ value: key, label: parentLabel(key) }));

type PaperRateEditorProps = { map: RateMap; onChange: (map: RateMap) => void };

/** The papers that the business buys, each with its rate for a parent sheet. */
export function PaperRateEditor({ map, onChange }: PaperRateEditorProps) {
  const [parent, setParent] = useState('1823');
  const [type, setType] = useState('');
  const [rate, setRate] = useState<number | null>(null);
  const add = (event: FormEvent) => {
    event.preventDefault();
    // Spaces go even from the middle, so "art 130" and "art130" lead to the same key.
    const typeKey = type.replace(/\s/g, '');
    // An empty rate box is null and adds nothing, whereas a typed 0 is a rate and is accepted.
    if (!typeKey || rate === null) return;
    // A paper that is already listed gets the new rate instead of a second row.
    onChange({ ...map, [`${parent}-${typeKey}`]: rate });
    // Type and rate are emptied for the next paper; the parent stays chosen.
    setType('');
    setRate(null);
  };
  return (
    <div className="flex flex-col gap-3">
      <div className="grid gap-2 lg:grid-cols-2 lg:gap-x-6">
        {Object.entries(map).map(([key, keyRate]) => (
          <RateRow
            key={key}
            label={paperKeyLabel(key)}
            rate={keyRate}
            onChange={(next) => onChange({ ...map, [key]: next })}
            onRemove={() => onChange(withoutKey(map, key))}
          />
        ))}
      </div>
      <p className="text-slate-500 text-xs phone:text-sm">Per-sheet rate = ream rate ÷ 500</p>
      <form onSubmit={add} className="grid items-end gap-3 desk:grid-cols-3">
        <CalcField label="Parent">
          {(box) => (
            <MobileSelect
              {...box}
              className="field-box"
              placeholder="Parent"
              options={PARENTS}
              value={parent}
              onChange={setParent}
            />
          )}
        </CalcField>
        <CalcField label="Type key (e.g. ivory100, art130)">
          {(box) => (
            <CalcInput {...box} placeholder="ivory100" value={type} onChange={({ target }) => setType(target.value)} />
          )}
        </CalcField>
        <CalcField label="₹/ream">
          {(box) => <CalcNumber {...box} placeholder="0" step={1} value={rate} onChange={setRate} />}
        </CalcField>
        <Button type="submit" className="col-span-full w-full">
          + Add Paper Type
        </Button>
      </form>
    </div>
  );
}

/** "1823-map100" reads 18×23" map100. */
function paperKeyLabel(key: string): string {
  // Only the first dash parts the sheet from the type. The rest is joined again, so a type with a
  // dash of its own is shown whole.
  const [parent = '', ...type] = key.split('-');
  return `${parentLabel(parent)} ${type.join('-')}`;
}

function parentLabel(parent: string): string {
  // A parent without an entry in PARENT_SHEET_SIZES is shown by its bare key and an inch sign.
  return PARENT_SHEET_SIZES[parent]?.label ?? `${parent}"`;
}
