import { Notice } from '#app/foundation/ui/notice.tsx';

/** The latest error of a long page. It stays in sight wherever the button was that was pressed. */
export function ErrorBox({ children }: { children: string | null }) {
  if (!children) return null;
  return (
    <div className="layer-page sticky top-[calc(var(--page-top,0px)+0.5rem)]">
      <Notice tone="error">{children}</Notice>
    </div>
  );
}
