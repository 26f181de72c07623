import { useStoredValue } from '#app/foundation/storage/use-stored-value.ts';

const COLLAPSED_KEY = 'quenvale_sidebar_collapsed';

/** Whether the sidebar shows only glyphs; the same in every tab of the browser. */
export function useSidebarCollapsed(): [boolean, (isCollapsed: boolean) => void] {
  const [value, setValue] = useStoredValue(COLLAPSED_KEY, '0');
  return [value === '1', (isCollapsed) => setValue(isCollapsed ? '1' : '0')];
}

/**
 * Runs inside the frame's element before the pre-rendered page is first painted, so that a collapsed sidebar doesn't
 * shrink before the user's eyes. Written without the characters that HTML would escape.
 */
export const COLLAPSE_BEFORE_PAINT = `try{if(localStorage.getItem(\`${COLLAPSED_KEY}\`)==1)document.currentScript.parentElement.dataset.collapsed=true}catch{}`;
