import type { ComponentProps, CSSProperties, ReactNode } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Field } from '#app/foundation/ui/field.tsx';

/** What a line can show, with the width of its column. */
const COLUMNS = {
  Product: 'minmax(11rem, 4fr)',
  Stage: 'minmax(7rem, 1fr)',
  Size: 'minmax(4.5rem, 1fr)',
  GSM: '4rem',
  Paper: 'minmax(5rem, 1fr)',
  Sides: '6rem',
  Qty: '5.5rem',
  'Rate/Unit': '6rem',
  Amount: '7.5rem',
  /** For the button that takes the line away. */
  '': '2rem',
};

export type Column = keyof typeof COLUMNS;

const FIGURES: readonly Column[] = ['Qty', 'Rate/Unit', 'Amount'];

/**
 * The lines of an order, with boxes to type in: a table, and where there is no room for one, a card for each line.
 *
 *     <LineTable columns={['Product', 'Qty', 'Amount']}>
 *       <Line name="Item 1" below={<input … />}>
 *         <LineBox label="Product">{(box) => <ProductPicker {...box} … />}</LineBox>
 *         …
 *         <LineText label="Amount">₹120.00</LineText>
 *       </Line>
 *     </LineTable>
 */
export function LineTable({ columns, children }: { columns: readonly Column[]; children: ReactNode }) {
  const widths = { '--columns': columns.map((column) => COLUMNS[column]).join(' ') } as CSSProperties;
  return (
    <div className="@container" style={widths}>
      {/* Each box has a label of its own, which is read out. */}
      <div
        aria-hidden
        className="@4xl:grid hidden grid-cols-(--columns) gap-2 border-slate-200 border-b pb-2 font-semibold text-slate-600 text-xs"
      >
        {columns.map((column) => (
          <span key={column} className={classNames(FIGURES.includes(column) && 'text-right')}>
            {column}
          </span>
        ))}
      </div>
      <ul>{children}</ul>
    </div>
  );
}

type LineProps = {
  /** What it is called when it is read out: "Item 2". */
  name?: string;
  /** Stands under the boxes, over the whole width. */
  below?: ReactNode;
  children: ReactNode;
};

export function Line({ name, below, children }: LineProps) {
  return (
    <li
      aria-label={name}
      className="flex flex-col gap-2 border-slate-200 border-b py-3 last:border-0 last:pb-0 @max-4xl:first:pt-0"
    >
      <div className="relative grid @4xl:grid-cols-(--columns) grid-cols-12 items-start gap-2">{children}</div>
      {below}
    </li>
  );
}

type LineBoxProps = Omit<ComponentProps<typeof Field>, 'label'> & { label: Column };

export function LineBox({ className, ...rest }: LineBoxProps) {
  return <Field {...rest} className={classNames(widthOf(rest.label), '@4xl:[&>label]:sr-only', className)} />;
}

/** What can't be typed. In a card its place is beside boxes, or among such texts alone. */
export function LineText({ label, children }: { label: Column; children: ReactNode }) {
  const isFigure = FIGURES.includes(label);
  return (
    <div className={classNames('flex min-w-0 flex-col gap-1', widthOf(label))}>
      <span className="@4xl:sr-only font-medium text-slate-700 text-xs phone:text-sm">{label}</span>
      <span
        className={classNames(
          'break-words @4xl:py-2',
          isFigure && 'py-2 font-medium tabular-nums phone:py-2.5 @4xl:text-right',
          label === 'Paper' && 'py-2 phone:py-2.5',
        )}
      >
        {children}
      </span>
    </div>
  );
}

/** In a card the figures share a line. */
function widthOf(column: Column): string {
  const width = FIGURES.includes(column)
    ? 'col-span-4'
    : column === 'Product' || column === 'Stage'
      ? 'col-span-full'
      : 'col-span-6 @xl:col-span-3';
  return `${width} @4xl:col-span-1`;
}
