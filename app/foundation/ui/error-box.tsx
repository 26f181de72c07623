import { Notice } from './notice.tsx';

/** The latest errors of a long page, a line for each. They stay in sight wherever the button was that was pressed. */
export function ErrorBox({ children }: { children: string }) {
  if (!children) return null;
  return (
    <div className="layer-page sticky top-[calc(var(--page-top,0px)+0.5rem)]">
      {/* One that grows comes in anew, and so leaves what was pressed in its place, too. */}
      <Notice key={children} tone="error" className="max-h-[40dvh] overflow-y-auto whitespace-pre-line">
        {children}
      </Notice>
    </div>
  );
}
