/*
 * Shows the files of each item of an order and lets files be added and deleted. The items come
 * from their own request, with the list's row standing in while that has nothing to give. After a
 * success showChange patches the loaded items at once and has the order and the list reloaded;
 * after a failure tellFailure reads the items again instead. Upload and removal both bring a way
 * to reread the stored files, by which a doubtful answer can be settled.
 */
import { useState } from 'react';
import { deleteDesignFile, uploadDesignFile } from '#app/business/orders/design-file-requests.ts';
import type { DesignFile, OrderItem, OrderListRow } from '#app/business/orders/orders.ts';
import { readPlain, readPlainList } from '#app/foundation/service/read-fields.ts';
import { type FailedAnswer, failureText } from '#app/foundation/service/request.ts';
import { readingOf } from '#app/foundation/service/send-once.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useTries } from '#app/foundation/service/use-tries.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { orderPath, useReloadOrder } from '#app/orders/list/use-order-records.ts';
import { ItemFiles } from './item-files.tsx';
import { type ItemWithFiles, itemsOfRow } from './items-of-row.ts';

type DesignFilesDialogProps = {
  order: OrderListRow;
  onClose: () => void;
  /** A file came or went: the list counts them. */
  onChanged: () => void;
};

/** The artwork of each item of an order. */
export function DesignFilesDialog({ order, onClose, onChanged }: DesignFilesDialogProps) {
  const loaded = useServiceData<OrderItem[]>(`${orderPath(order.id)}/items`, { on401: 'refuse', accept: readItems });
  const [doneText, setDoneText] = useState('');
  const doneMark = useDoneMark(3000);
  const reloadOrder = useReloadOrder();
  // One tracker serves both actions: uploads go by the item's id and deletions by the filename, so
  // work on one item doesn't mark another as busy.
  const { run, isBusy } = useBusy();
  const tries = useTries();
  // Until they are loaded, and when they can't be, the row knows enough.
  const items: ItemWithFiles[] = loaded.data?.length ? loaded.data : itemsOfRow(order);

  // Takes the change as a function of the present files, so that it applies to the list as it is
  // when the answer comes, not as it was when the button was pressed.
  const showChange = (text: string, itemId: string, change: (files: DesignFile[]) => DesignFile[]) => {
    // Only the matching item is copied and the others are passed on as they are. Files that are
    // null count as an empty list, so a first upload has something to be added to.
    loaded.change((all) =>
      all.map((item) => (item?.id === itemId ? { ...item, designFiles: change(item.designFiles ?? []) } : item)),
    );
    setDoneText(text);
    doneMark.show();
    reloadOrder(order.id);
    onChanged();
  };

  /** The files may have changed all the same, or have been changed by others. */
  const tellFailure = (answer: FailedAnswer, otherwise: string) => {
    // The message is built from the answer before anything is reloaded. The reload then replaces
    // what is shown by what is stored.
    showMessage(failureText(answer, otherwise), { title: `Design files of ${order.orderNo}` });
    loaded.reload();
    onChanged();
  };

  /** The files of an item as they stand there now; undefined where that can't be told. */
  const latestFiles = async (itemId: string) =>
    (await loaded.reload()).data?.find(({ id }) => id === itemId)?.designFiles ?? undefined;

  const upload = async (itemId: string, file: File) => {
    // The files from before the upload, by which a new one can be told from the old. They are
    // taken from the items on show, so the row's files count while nothing is loaded.
    const known = items.find(({ id }) => id === itemId)?.designFiles ?? [];
    const answer = await uploadDesignFile(itemId, file, {
      known,
      // Rereads all items but hands on the files of this one only, to match what is given as
      // known.
      read: async () => readingOf(await loaded.reload(), (all) => all.find(({ id }) => id === itemId)?.designFiles),
      tries,
      on401: 'refuse',
    });
    if (answer.ok) {
      // Without the new file's record the reload brings it.
      const added = answer.body?.file ? [answer.body.file] : [];
      showChange('✅ File attached successfully!', itemId, (files) => [...files, ...added]);
    } else {
      tellFailure(answer, 'Upload failed');
    }
  };
  // The question is part of the tracked work, so the file already counts as busy while it is open.
  // Answering no ends it without a request.
  const remove = async (itemId: string, { filename }: DesignFile) => {
    if (!(await askQuestion('Delete this file?', { yes: 'Delete', danger: true }))) return;
    const answer = await deleteDesignFile(itemId, filename, {
      on401: 'refuse',
      // With the last file deleted the list is empty and every gives true, which is right. If the
      // files can't be read the result is undefined, so a failed reading doesn't pass for a
      // deletion.
      wasDone: async () => (await latestFiles(itemId))?.every((file) => file.filename !== filename),
    });
    if (answer.ok) {
      // Files are told apart by filename and not by originalName, which is only shown: two files
      // may have been uploaded under the same name.
      showChange('🗑️ File deleted successfully!', itemId, (files) => files.filter((file) => file.filename !== filename));
    } else {
      tellFailure(answer, 'Delete failed');
    }
  };

  // At both ends, since the list between them can be long.
  const doneNote = doneMark.isShown && (
    <p className="rounded-lg border border-emerald-200 bg-emerald-50 px-3 py-2 text-emerald-800">{doneText}</p>
  );
  return (
    <Dialog
      title="Attach Design Files"
      width="medium"
      onClose={onClose}
      actions={<Button onClick={onClose}>Done</Button>}
    >
      <p className="break-words text-slate-600">
        {order.orderNo} — {order.customerName}
      </p>
      <div role="status" className="empty:hidden">
        {doneNote}
      </div>
      <FailedLoad loads={{ "the order's items": loaded }} />
      {items.map((item, index) => (
        <ItemFiles
          key={item.id}
          number={index + 1}
          item={item}
          isUploading={isBusy(item.id)}
          onUpload={(file) => run(item.id, () => upload(item.id, file))}
          isDeleting={({ filename }) => isBusy(filename)}
          onDelete={(file) => run(file.filename, () => remove(item.id, file))}
        />
      ))}
      {doneNote}
    </Dialog>
  );
}

/**
 * Stands outside the component, so each render passes the same function. It may come after its use
 * because the component runs only once the module has been evaluated.
 */
const readItems = (items: OrderItem[]) => asList(items).map((item) => readPlain(item, { designFiles: readPlainList }));
