/** Writes into every cell of the marked tables what its card needs: its column's heading, and a sole mark or glyph. */
export function labelStackedTables(root: ParentNode): void {
  for (const table of root.querySelectorAll<HTMLTableElement>('table.mobile-stack')) {
    const headRow = table.tHead?.rows[table.tHead.rows.length - 1];
    if (!headRow) continue;
    const labels = [...headRow.cells].flatMap((cell) => Array<string>(cell.colSpan).fill(cell.textContent.trim()));
    for (const section of [...table.tBodies, table.tFoot]) {
      for (const row of section?.rows ?? []) labelRow(row, labels);
    }
  }
}

function labelRow(row: HTMLTableRowElement, labels: string[]): void {
  let column = 0;
  for (const cell of row.cells) {
    const label = cell.colSpan > 1 ? '' : (labels[column] ?? '');
    if (cell.dataset.label !== label) cell.dataset.label = label;
    const sole = soleContent(cell);
    if (cell.dataset.sole !== sole) {
      if (sole) cell.dataset.sole = sole;
      else delete cell.dataset.sole;
    }
    column += cell.colSpan;
  }
}

/** Tells whether a cell holds nothing but one status pill or one icon button, which styles alone can't see. */
function soleContent(cell: Element): 'pill' | 'icon-button' | undefined {
  let element: Element = cell;
  while (element.childNodes.length === 1 && element.firstElementChild) {
    element = element.firstElementChild;
    if (element.classList.contains('status-pill')) return 'pill';
    if (element.classList.contains('icon-button')) return 'icon-button';
  }
  return undefined;
}
