import { useState } from 'react';
import type { SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { DbFieldEditor } from './field-editor.tsx';
import { DB_AUTO_COLUMNS, type DbValue, isPassword, tableLabel } from './records.ts';

type AddRecordDialogProps = {
  table: string;
  columns: readonly string[];
  categories: readonly SelectOption[];
  /** Tells whether it was stored. */
  onAdd: (record: Record<string, DbValue>) => Promise<boolean>;
  onClose: () => void;
};

/** Only what was touched is sent. */
export function AddRecordDialog({ table, columns, categories, onAdd, onClose }: AddRecordDialogProps) {
  const [record, setRecord] = useState<Record<string, DbValue>>({});
  return (
    <Dialog
      title={`Add Record — ${tableLabel(table)}`}
      width="medium"
      onClose={onClose}
      onSubmit={async () => {
        if (await onAdd(record)) onClose();
      }}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary" busyText="Saving..." disabled={Object.keys(record).length === 0}>
            Save Record
          </Button>
        </>
      }
    >
      <div className="grid grid-cols-2 gap-3 phone:grid-cols-1">
        {columns
          .filter((column) => !DB_AUTO_COLUMNS.includes(column))
          .map((column) => (
            <Field key={column} label={isPassword(table, column) ? 'Password' : column}>
              {({ id }) => (
                <DbFieldEditor
                  id={id}
                  table={table}
                  column={column}
                  categories={categories}
                  value={record[column]}
                  onChange={(value) => setRecord((latest) => ({ ...latest, [column]: value }))}
                />
              )}
            </Field>
          ))}
      </div>
    </Dialog>
  );
}
