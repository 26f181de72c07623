import { readAmount } from '#app/foundation/service/read-fields.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import type { AdSpend, RoiMonth } from '#app/marketing/broadcasts/records.ts';

/** What stands in the two boxes of a month. */
export type SpendTexts = Record<keyof AdSpend, string>;

export const SPEND_BOXES = [
  { name: 'metaAdSpend', label: 'Meta Ad Spend' },
  { name: 'aisensySpend', label: 'AiSensy Spend' },
] as const;

/** What is stored of a month, whatever is missing of it. */
export function storedSpend({ metaAdSpend, aisensySpend }: RoiMonth): AdSpend {
  return { metaAdSpend: readAmount(metaAdSpend) ?? 0, aisensySpend: readAmount(aisensySpend) ?? 0 };
}

/** Nothing spent is an empty box. */
export function spendTexts(month: RoiMonth): SpendTexts {
  const { metaAdSpend, aisensySpend } = storedSpend(month);
  return { metaAdSpend: String(metaAdSpend || ''), aisensySpend: String(aisensySpend || '') };
}

export function readSpend({ metaAdSpend, aisensySpend }: SpendTexts): AdSpend {
  return { metaAdSpend: readNumber(metaAdSpend) ?? 0, aisensySpend: readNumber(aisensySpend) ?? 0 };
}

export function isSpendChanged(month: RoiMonth, texts: SpendTexts): boolean {
  const [stored, typed] = [storedSpend(month), readSpend(texts)];
  return typed.metaAdSpend !== stored.metaAdSpend || typed.aisensySpend !== stored.aisensySpend;
}
