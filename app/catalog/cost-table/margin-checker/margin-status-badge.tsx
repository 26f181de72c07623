/*
 * Shows a status code as a coloured badge; a code that marginStatus doesn't know reads "No Cost
 * Data", without an icon.
 */
import { Badge } from '#app/foundation/ui/badge.tsx';
import { marginStatus } from './records.ts';

export function MarginStatusBadge({ status }: { status: string }) {
  const { label, tone, Glyph } = marginStatus(status);
  return (
    <Badge tone={tone}>
      {Glyph && <Glyph className="size-3.5" aria-hidden />}
      {label}
    </Badge>
  );
}
