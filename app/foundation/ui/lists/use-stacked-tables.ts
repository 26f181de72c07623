import { useEffect } from 'react';
import { labelStackedTables } from './label-stacked-tables.ts';

/**
 * Lets the tables of a screen show as cards on phones. Call it once at the top of the screen and mark its tables:
 *
 *     <table className="data-table mobile-stack">
 *
 * `mobile-stack-grid` on the table gives compact cards of two columns; on a cell, `mobile-wide` gives it the card's
 * full width and `mobile-hide` leaves it out on phones. `stacked-tables.css` holds the look.
 */
export function useStackedTables(): void {
  useEffect(() => {
    // At once, before the new rows are painted.
    const label = () => labelStackedTables(document);
    label();
    const watcher = new MutationObserver(label);
    watcher.observe(document.body, { childList: true, subtree: true });
    return () => watcher.disconnect();
  }, []);
}
