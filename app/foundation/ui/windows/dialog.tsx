import { late } from '#app/foundation/ui/loading/late.tsx';
import type { DialogProps } from './dialog-window.tsx';

/**
 * A window over the page; a sheet from the bottom on phones. Its title and buttons stay in sight while the rest
 * scrolls. Render it only while it is open (`{isOpen && <EditSlabDialog />}`): it forgets its state when it closes.
 */
export const Dialog = late<DialogProps>(async () => (await import('./dialog-window.tsx')).DialogWindow);
