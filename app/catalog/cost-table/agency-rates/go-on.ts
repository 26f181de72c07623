import type { KeyboardEvent } from 'react';
import { PHONE_WIDTH_QUERY } from '#app/foundation/widths.ts';

/**
 * Takes who fills in the grid to the next box of the same kind, so that margins follow margins and rates rates: Enter
 * goes down the column, and Tab, after an entry, along the row. Every other Tab is the browser's.
 */
export function goOn(event: KeyboardEvent<HTMLInputElement>, hasEntry: boolean): void {
  const box = event.currentTarget;
  if (event.key === 'Enter') {
    event.preventDefault();
    // Cards have no row below.
    const next = window.matchMedia(PHONE_WIDTH_QUERY).matches ? undefined : boxBelow(box);
    if (next) enter(next);
    else box.blur();
  } else if (event.key === 'Tab' && !event.shiftKey && hasEntry) {
    const next = boxAfter(box);
    if (!next) return;
    event.preventDefault();
    enter(next);
  }
}

function enter(box: HTMLInputElement): void {
  box.focus();
  box.select();
}

function boxBelow(box: HTMLInputElement): HTMLInputElement | undefined {
  const cell = box.closest('td');
  let row = cell?.parentElement?.nextElementSibling;
  while (cell && row instanceof HTMLTableRowElement) {
    const below = row.cells[cell.cellIndex]?.querySelector<HTMLInputElement>(`input[name=${box.name}]`);
    if (below) return below;
    row = row.nextElementSibling;
  }
  return undefined;
}

function boxAfter(box: HTMLInputElement): HTMLInputElement | undefined {
  const boxes = [...(box.closest('table')?.querySelectorAll<HTMLInputElement>(`input[name=${box.name}]`) ?? [])];
  return boxes[boxes.indexOf(box) + 1];
}
