import type { ReactNode } from 'react';
import { sidesText } from '#app/business/products/records.ts';

type ProductSummaryProps = {
  sku: string;
  name: string;
  /** What stands in small under the name. */
  children?: ReactNode;
};

/** A product's code and name, the same in every list. */
export function ProductSummary({ sku, name, children }: ProductSummaryProps) {
  return (
    <span className="block min-w-0 flex-1">
      <span className="flex flex-wrap items-center gap-x-2 gap-y-1">
        <code className="wrap-anywhere rounded bg-slate-100 px-1.5 py-0.5 text-slate-700 text-xs">{sku}</code>
        <span className="font-semibold text-slate-900">{name}</span>
      </span>
      {children && <span className="mt-1 flex flex-wrap gap-x-3 text-slate-500 text-xs">{children}</span>}
    </span>
  );
}

type Facts = {
  category?: string | null;
  gsm: number;
  sizeInches?: string;
  printingType?: string;
  sides?: string;
};

/** "Stickers · 90gsm · 3*2 · SINGLE_SIDE", with only what there is. */
export function productFacts({ category, gsm, sizeInches, printingType, sides }: Facts): string {
  return [category, `${gsm}gsm`, sizeInches, printingType, sidesText(sides)].filter(Boolean).join(' · ');
}
