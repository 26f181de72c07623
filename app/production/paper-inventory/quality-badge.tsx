import { PAPER_QUALITIES, type PaperQuality } from '#app/business/production/vocabularies.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';

/** The kind of a paper. One that the table lacks shows its code. */
export function QualityBadge({ quality }: { quality: string }) {
  if (!quality) return null;
  const entry = Object.hasOwn(PAPER_QUALITIES, quality) ? PAPER_QUALITIES[quality as PaperQuality] : undefined;
  return <Badge tone={entry?.tone}>{entry?.label ?? quality}</Badge>;
}
