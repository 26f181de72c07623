/*
 * Edits a flat map of rates for its caller, who decides how keys are read and shown. The map
 * itself isn't held here: each change goes to onChange as a full copy, and the rows follow the
 * prop. Local state covers only the row being typed, which is emptied after a successful add.
 */
import { type FormEvent, useState } from 'react';
import { CalcInput, CalcNumber } from '#app/catalog/rate-calculator/calc-widgets.tsx';
import type { RateMap } from '#app/catalog/rate-calculator/records.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { RateRow, withoutKey } from './rate-row.tsx';

type RateMapEditorProps = {
  map: RateMap;
  /** Takes the whole new map. */
  onChange: (map: RateMap) => void;
  heading?: string;
  step?: number;
  keyPlaceholder?: string;
  ratePlaceholder?: string;
  /**
   * Touches the display only; changes and removals still go by the stored key.
   */
  keyLabel?: (key: string) => string;
  /** What a typed key is stored as; without any, nothing is added. */
  readKey?: (typed: string) => string;
};

/** A list of keys with a rate each, and a row that adds one. */
export function RateMapEditor({
  map,
  onChange,
  heading,
  step = 1,
  keyPlaceholder = 'key',
  ratePlaceholder = 'rate',
  keyLabel = (key) => key,
  readKey = (typed) => typed.trim(),
}: RateMapEditorProps) {
  const [key, setKey] = useState('');
  const [rate, setRate] = useState<number | null>(null);
  const add = (event: FormEvent) => {
    event.preventDefault();
    const name = readKey(key);
    // A rate of 0 passes, since only an empty box is null. When something is missing, the typed
    // values stay in their boxes.
    if (!name || rate === null) return;
    // An existing name has its rate replaced. Whole-number keys such as "90" are listed first and
    // by size, wherever they were added, because JavaScript objects order them so.
    onChange({ ...map, [name]: rate });
    setKey('');
    setRate(null);
  };
  return (
    <div className="flex flex-col gap-2">
      {heading && <h3 className="font-semibold text-slate-600 text-xs phone:text-sm">{heading}</h3>}
      {Object.entries(map).map(([entry, entryRate]) => (
        <RateRow
          key={entry}
          label={keyLabel(entry)}
          rate={entryRate}
          step={step}
          onChange={(next) => onChange({ ...map, [entry]: next })}
          onRemove={() => onChange(withoutKey(map, entry))}
        />
      ))}
      <form onSubmit={add} className="flex items-center gap-2">
        <div className="flex-1 basis-32">
          <CalcInput
            aria-label={keyPlaceholder}
            placeholder={keyPlaceholder}
            value={key}
            onChange={({ target }) => setKey(target.value)}
          />
        </div>
        <div className="max-w-28 flex-1 basis-20">
          <CalcNumber
            aria-label={ratePlaceholder}
            placeholder={ratePlaceholder}
            step={step}
            value={rate}
            onChange={setRate}
          />
        </div>
        <Button type="submit">+ Add</Button>
      </form>
    </div>
  );
}
