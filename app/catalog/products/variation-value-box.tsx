/*
 * Picks the control for one detail by the kind of its field: a choice of print sides, a
 * digits-only box for gsm, a list for an own field with options, else free text with suggestions.
 * The first test that fits returns.
 */
import { PRINT_SIDES, sidesText, type VariationField } from '#app/business/products/records.ts';
import { onlyDigits } from '#app/foundation/text/clean-text.ts';
import { CleanedInput } from '#app/foundation/ui/boxes/cleaned-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { SuggestionInput } from '#app/foundation/ui/boxes/suggestion-input.tsx';

type VariationValueBoxProps = {
  field: VariationField;
  value: string;
  onValue: (value: string) => void;
  /** What `Field` gives its box. */
  id: string;
};

/** The box in which a product gets its value of one detail. */
export function VariationValueBox({ field, value, onValue, id }: VariationValueBoxProps) {
  const { builtIn, label, options } = field;
  const box = { id, value, className: 'field-box' };

  if (builtIn === 'sides') {
    const sides = PRINT_SIDES.map((code) => ({ value: code, label: sidesText(code) }));
    // An empty value is shown as SINGLE_SIDE without a call of onValue, so the parent holds the
    // empty text until somebody picks.
    return (
      <MobileSelect {...box} value={value || 'SINGLE_SIDE'} onChange={onValue} options={sides} placeholder={label} />
    );
  }
  if (builtIn === 'gsm') {
    return <CleanedInput {...box} inputMode="numeric" placeholder="e.g. 90" clean={onlyDigits} onValue={onValue} />;
  }
  if (!builtIn && options.length > 0) {
    // A value from before the choices were changed stays until another is picked.
    const choices = !value || options.includes(value) ? options : [value, ...options];
    // With the options Vinyl and Paper and an old value Foam, the list reads Select…, Foam, Vinyl,
    // Paper. The Set drops repeated options.
    const entries = ['', ...new Set(choices)].map((choice) => ({ value: choice, label: choice || 'Select…' }));
    return <MobileSelect {...box} onChange={onValue} options={entries} placeholder={label} />;
  }
  // Options only suggest here, and any text is accepted. Typing " vin" finds Vinyl; an empty box
  // finds them all.
  return (
    <SuggestionInput<string>
      {...box}
      placeholder={builtIn === 'sizeInches' ? 'e.g. 3*2' : undefined}
      onValue={onValue}
      from={(typed) => options.filter((option) => option.toLowerCase().includes(typed.trim().toLowerCase()))}
      itemKey={(option) => option}
      onPick={onValue}
    >
      {(option) => option}
    </SuggestionInput>
  );
}
