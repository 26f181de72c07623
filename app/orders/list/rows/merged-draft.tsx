import { late } from '#app/foundation/ui/loading/late.tsx';

/** Only who looks for drafts sees one. */
export const MergedDraftSummary = late(async () => (await import('./merged-draft-summary.tsx')).MergedDraftSummary);
