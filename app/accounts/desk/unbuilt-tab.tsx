import { Notice } from '#app/foundation/ui/notice.tsx';

/** Stands for a tab that is still to come. */
export function UnbuiltTab({ label }: { label: string }) {
  return <Notice tone="info">{`${label} isn't built yet.`}</Notice>;
}
