import type { MouseEvent } from 'react';

/** What `SkipLink` leads to. */
export const PAGE_ID = 'page';

/** The keyboard's way past the frame's many links into the page. Seen only while it has the focus. */
export function SkipLink() {
  return (
    <a
      href={`#${PAGE_ID}`}
      onClick={skip}
      className="layer-phone-menu -translate-y-[200%] fixed top-[calc(var(--review-banner)+0.5rem)] left-2 rounded-lg bg-slate-900 px-4 py-2.5 font-medium text-white shadow-lg focus:translate-y-0"
    >
      Skip to the page
    </a>
  );
}

/** Once the page is alive, its address stays as it is. */
function skip(event: MouseEvent): void {
  event.preventDefault();
  document.getElementById(PAGE_ID)?.focus();
}
