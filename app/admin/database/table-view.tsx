/*
 * Draws one database table as a page of rows that can be searched, leafed through, edited in
 * place, added to, imported into and, where the table allows it, deleted from. The view holds the
 * state in hooks and hands it down: the open table is loaded first, the row edit is built on that
 * result, and a row then learns from the edit whether it shows a form or plain cells. Writes go
 * back through the same open table, whose reload brings the new state to the rows. Headings and
 * cells follow one list of columns, so they stay in step.
 */
import { Check, ChevronLeft, ChevronRight, Pencil, Plus, Trash2, Upload, X } from 'lucide-react';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import type { SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { saveByEnter } from '#app/foundation/ui/forms/save-by-enter.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { SearchBox } from '#app/foundation/ui/lists/search-box.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { keepFocus } from '#app/foundation/ui/windows/keep-focus.ts';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { DbFieldEditor } from './field-editor.tsx';
import {
  cellText,
  DB_AUTO_COLUMNS,
  DB_UNDELETABLE_TABLES,
  type DbRow,
  isNested,
  isPassword,
  tableLabel,
  valueText,
} from './records.ts';
import { useProductCategories } from './use-product-categories.ts';
import { type RowEdit, useRowEdit } from './use-row-edit.ts';
import { type OpenTable, useTable } from './use-table.ts';
import { UserKeywords, useUserKeywords } from './user-keywords.tsx';

/**
 * The import yields the whole module, so the one component is picked out of it by name. The
 * dialog's module loads apart from this one.
 */
const AddRecordDialog = late(async () => (await import('./add-record-dialog.tsx')).AddRecordDialog);
const ImportDialog = late(async () => (await import('./import-dialog.tsx')).ImportDialog);

type TableViewProps = {
  /**
   * The service's own key, such as "productCostSlab": it goes into the request path as it is, and
   * tableLabel makes "Cost Slabs" of it. A key without a label is shown itself.
   */
  table: string;
  /** Stays when another table is opened, and holds there too. */
  search: string;
  /**
   * The parent keeps the text and must hand it back as `search`, since both the box and the query
   * are fed from there.
   */
  onSearch: (text: string) => void;
  /** Counts the records of all tables anew. */
  onCounted: () => void;
};

/**
 * The rows hang on `load.data` and not on `isLoading`, so the loading sign stands only where there
 * is nothing to show yet. Edit, keywords and categories live here, above the rows, because the
 * rows share them.
 */
export function TableView({ table, search, onSearch, onCounted }: TableViewProps) {
  // Takes the text as it is typed; the hook lets it settle before it asks. A page number counts
  // only for the table and search it was chosen in, so page 3 of one search becomes page 1 of the
  // next.
  const open = useTable(table, search);
  // `pages` is never below 1: 120 records at 50 a page give 3, and an empty table still reads "1 /
  // 1" with both page buttons disabled.
  const { load, rows, columns, page, pages, goTo } = open;
  // Hooks must run in the same order at each render, so whether the table needs this goes in as an
  // argument and not as a condition around the call.
  const categories = useProductCategories(table === 'product');
  const keywords = useUserKeywords(table === 'user');
  // Needs the result of useTable: it remembers the page path a row was opened on, and its save
  // ends in the same `settle` as adding, which reloads the page and shows a failure.
  const edit = useRowEdit(table, open);
  // One subject serves both dialogs, so at most one of them is open.
  const dialog = useOpenDialog<'add' | 'import'>();
  return (
    <section aria-label={tableLabel(table)} className="flex min-w-0 flex-col gap-3">
      <header className="flex flex-wrap items-center gap-2">
        <h1 className="font-semibold text-lg">{tableLabel(table)}</h1>
        {load.data && <Badge>{formatNumber(open.total)} records</Badge>}
        <Button
          small
          tone="primary"
          onClick={() => {
            // The categories came with the table and may be out of date by now. The reload isn't
            // waited for: the dialog opens at once with the options at hand, and gets the new ones
            // as props when they arrive.
            if (table === 'product') categories.load.reload();
            dialog.open('add');
          }}
        >
          <Plus className="size-3.5" aria-hidden /> Add Record
        </Button>
        <Button small onClick={() => dialog.open('import')}>
          <Upload className="size-3.5" aria-hidden /> Bulk Import
        </Button>
        <div className="min-w-0 flex-1 basis-48">
          <SearchBox
            label={`Search ${tableLabel(table)}`}
            placeholder="Search table..."
            value={search}
            onChange={onSearch}
            onEnter={open.searchNow}
          />
        </div>
        <nav aria-label="Pages" className="flex items-center gap-1 tabular-nums">
          <IconButton label="Previous page" disabled={page <= 1} onClick={() => goTo(page - 1)}>
            <ChevronLeft className="size-4" aria-hidden />
          </IconButton>
          {page} / {pages}
          <IconButton label="Next page" disabled={page >= pages} onClick={() => goTo(page + 1)}>
            <ChevronRight className="size-4" aria-hidden />
          </IconButton>
        </nav>
      </header>
      <FailedLoad loads={{ [`the table ${tableLabel(table)}`]: load, 'the product categories': categories.load }} />
      {load.isLoading && !load.data && <Loading />}
      {load.data && (
        <TableBox label={tableLabel(table)}>
          <table className="data-table mobile-stack">
            <thead>
              <tr>
                <th className="sticky left-0">Actions</th>
                {columns.map((column) => (
                  <th key={column} className="normal-case!">
                    {column}
                  </th>
                ))}
                {table === 'user' && (
                  <th>
                    Payment Keywords{' '}
                    <span className="block font-normal text-xs">auto-tags matching bank txns to this person</span>
                  </th>
                )}
              </tr>
            </thead>
            <tbody ref={keepFocus}>
              {rows.map((row) => (
                <TableRow
                  key={String(row.id)}
                  table={table}
                  row={row}
                  open={open}
                  categories={categories.options}
                  edit={edit}
                >
                  {table === 'user' && (
                    <td className="mobile-wide">
                      <UserKeywords keywords={keywords} userId={String(row.id)} />
                    </td>
                  )}
                </TableRow>
              ))}
            </tbody>
          </table>
        </TableBox>
      )}
      {dialog.subject === 'add' && (
        <AddRecordDialog
          table={table}
          // Nested records are added in their own tables.
          columns={columns.filter((column) => !rows.some((row) => isNested(row[column])))}
          categories={categories.options}
          onAdd={open.add}
          onClose={dialog.close}
        />
      )}
      {dialog.subject === 'import' && (
        <ImportDialog
          table={table}
          columns={columns}
          onImported={() => {
            goTo(1);
            // Needed beside goTo: on page 1 already, the path stays the same, and nothing else
            // here would fetch the imported records.
            load.reload();
            // The reload renews only this table's total; the counts of all tables are the
            // parent's.
            onCounted();
          }}
          onClose={dialog.close}
        />
      )}
    </section>
  );
}

type TableRowProps = {
  table: string;
  row: DbRow;
  /**
   * The same object for all rows. A row takes the columns, the busy marks and the removal from it.
   */
  open: OpenTable;
  categories: readonly SelectOption[];
  /**
   * One edit for the whole table, so opening a second row has to give up the first.
   */
  edit: RowEdit;
  /**
   * A further cell behind the columns, which must match the extra heading of the user table. For
   * other tables it is `false`, which draws nothing.
   */
  children: React.ReactNode;
};

/**
 * Shows Save and Cancel with fields while its form is open, else Edit and perhaps Delete. Even
 * with a form, the columns that the service makes and nested records stay plain text, and so does
 * not belong to what can be typed over.
 */
function TableRow({ table, row, open, categories, edit, children }: TableRowProps) {
  // Null unless this is the opened row. The id decides and not the object, so the form stays in
  // place when a reload brings new row objects.
  const form = edit.formOf(row);
  // `edit.isSaving` holds for the whole table; together with the form it marks just the row being
  // saved. The other rows only have their Edit button disabled.
  const isSaving = form !== null && edit.isSaving;
  const place = useRestWhileSending<HTMLTableRowElement>(isSaving);
  return (
    <tr ref={place}>
      <td className="sticky left-0 bg-white">
        <span className="flex">
          {form ? (
            <>
              <IconButton label="Save" disabled={isSaving} onClick={edit.save}>
                <Check className="size-4 text-green-700" aria-hidden />
              </IconButton>
              <IconButton label="Cancel" disabled={isSaving} onClick={edit.close}>
                <X className="size-4" aria-hidden />
              </IconButton>
            </>
          ) : (
            <>
              <IconButton label="Edit" disabled={edit.isSaving} onClick={() => edit.open(row)}>
                <Pencil className="size-4" aria-hidden />
              </IconButton>
              {!DB_UNDELETABLE_TABLES.includes(table) && (
                <IconButton label="Delete" disabled={open.isBusy(String(row.id))} onClick={() => open.remove(row)}>
                  <Trash2 className="size-4" aria-hidden />
                </IconButton>
              )}
            </>
          )}
        </span>
      </td>
      {open.columns.map((column) => (
        // In the keywords behind them Enter adds one.
        <td key={column} onKeyDown={form ? saveByEnter(edit.save) : undefined}>
          {form && !DB_AUTO_COLUMNS.includes(column) && !isNested(row[column]) ? (
            <DbFieldEditor
              compact
              table={table}
              column={column}
              categories={categories}
              value={form[column]}
              // A cell that was empty, and is so again, hasn't changed.
              onChange={(value) => edit.change({ [column]: value === '' && row[column] === null ? null : value })}
            />
          ) : (
            <Cell isSecret={isPassword(table, column)} value={row[column]} />
          )}
        </td>
      ))}
      {children}
    </tr>
  );
}

/** A value as text, long ones cut off unless they are wanted whole; nothing at all reads "NULL", and a password never shows. */
export function Cell({ value, isSecret, isWhole }: { value: unknown; isSecret?: boolean; isWhole?: boolean }) {
  // Stands before the other checks: a user without a password reads "NULL" and not dots, and a
  // column that the record lacks doesn't read "undefined". Zero, false and an empty text go on and
  // show as they are.
  if (value === null || value === undefined) return <span className="text-slate-500">NULL</span>;
  // The same dots whatever the value, so its length doesn't show either.
  if (isSecret) return '••••••••';
  // Cut, a plain text of 80 characters becomes 60 and an ellipsis; JSON is cut at 60 without one.
  const text = (isWhole ? valueText : cellText)(value);
  // Many columns would break each text at every blank, and the rows would be as high as they are wide.
  const width = text.length > 70 ? 'desk:min-w-72' : 'max-w-72 desk:w-max';
  // A cut text has at most 61 characters, so the wide form for more than 70 is reached only by
  // whole values.
  return <span className={classNames('block break-words', width)}>{text}</span>;
}
