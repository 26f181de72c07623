import {
  BUILT_IN_FIELD_LABELS,
  type BuiltInField,
  type ProductCategory,
  type VariationField,
} from '#app/business/products/records.ts';
import { splitList } from '#app/foundation/text/lists.ts';

/** One detail while it is edited. */
export type SetupRow = Omit<VariationField, 'options'> & {
  /** Stays with the row while it moves and is linked. */
  key: number;
  /** The choices as typed, separated by commas. */
  choices: string;
};

export type SetupDraft = { code: string; rows: SetupRow[] };

export function setupDraftOf({ code, fields }: ProductCategory['config']): SetupDraft {
  return {
    code,
    rows: fields.map(({ options, ...field }, index) => ({ ...field, key: index + 1, choices: options.join(', ') })),
  };
}

export function setupBody({ code, rows }: SetupDraft) {
  return {
    code,
    fields: rows.map(({ id, label, required, inCode, builtIn, choices }) => ({
      id,
      label,
      required,
      inCode,
      builtIn,
      options: splitList(choices),
    })),
  };
}

export function withNewRow(rows: readonly SetupRow[]): SetupRow[] {
  const key = Math.max(0, ...rows.map((row) => row.key)) + 1;
  return [...rows, { key, id: '', label: '', required: false, inCode: false, choices: '' }];
}

/** Swaps a row with the one before it (-1) or after it (1). */
export function withMovedRow(rows: readonly SetupRow[], index: number, step: -1 | 1): SetupRow[] {
  const moved = [...rows];
  const [row] = moved.splice(index, 1);
  if (row) moved.splice(index + step, 0, row);
  return moved;
}

/** Links a detail to a column of the catalogue, or makes it one of the category's own. */
export function linkedTo(row: SetupRow, builtIn: BuiltInField | undefined): SetupRow {
  if (builtIn)
    return { ...row, builtIn, id: builtIn, label: row.label.trim() ? row.label : BUILT_IN_FIELD_LABELS[builtIn] };
  return { ...row, builtIn: undefined, id: row.builtIn ? '' : row.id };
}

export function cleanCodePrefix(typed: string): string {
  return codeCharacters(typed).slice(0, 10);
}

const EXAMPLE_PARTS: Record<BuiltInField, string> = { sizeInches: '3X2', gsm: '90GSM', sides: 'SS', paperType: 'ART' };

/** How a product code of the category looks: "ST3X2-90GSM-MATE". */
export function exampleCode({ code, rows }: SetupDraft): string {
  const parts = rows
    .filter(({ inCode }) => inCode)
    .map(({ builtIn, label }) => (builtIn ? EXAMPLE_PARTS[builtIn] : codeCharacters(label).slice(0, 4)))
    .filter(Boolean);
  return codeCharacters(code) + parts.join('-');
}

function codeCharacters(text: string): string {
  return text.toUpperCase().replace(/[^A-Z0-9]/g, '');
}
