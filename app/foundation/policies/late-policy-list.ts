import { late } from '#app/foundation/ui/loading/late.tsx';

/** The list comes after its page, since the policies come later still. */
export const PolicyList = late(async () => (await import('./policy-list.tsx')).PolicyList);
