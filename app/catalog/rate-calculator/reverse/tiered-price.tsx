import type { ReactNode } from 'react';
import { formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import { PreviewLine, useDetails } from './detail-fields.tsx';
import type { diagnosticBagPreview } from './fixed-rate-preview.ts';

type TieredPriceProps = {
  preview: ReturnType<typeof diagnosticBagPreview>;
  /** What one piece is called. */
  unit: string;
  /** The quantity with its name. */
  children: ReactNode;
};

/** How a price comes about that falls with the quantity; for admins. */
export function TieredPrice({ preview, unit, children }: TieredPriceProps) {
  if (!useDetails().isAdminView) return null;
  return (
    <PreviewLine>
      {children}
      {' → tier '}
      <b>{preview.tier.toLocaleString()}</b>
      {' → base '}
      <b>{formatRupees(preview.base)}</b>
      {`/${unit} + GST ${preview.gstPct}% × multiplier ${preview.multiplier} → approx `}
      <b>{formatRupees(preview.price)}</b>/{unit}
    </PreviewLine>
  );
}
