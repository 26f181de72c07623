/*
 * Shows a button and the dialog it opens, in which a vendor is typed and sent. The typed text
 * lives in this component and not in the dialog, so it outlasts closing. Saving checks the name,
 * sends the vendor through `sendNew`, and only after success empties the form, closes the dialog
 * and reloads the board.
 */
import { useState } from 'react';
import type { Vendor } from '#app/business/vendors/vendors.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useKeptText } from '#app/foundation/ui/unsaved/use-kept-text.ts';
import { isChanged } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import type { Board } from '#app/production/board/use-board.ts';

/**
 * Both the blank form and the measure for unsaved text: a vendor that differs from it counts as
 * changed.
 */
const EMPTY = { name: '', phone: '', email: '', gstNumber: '' };

/** Opens a dialog for a new vendor. What is typed there stays until it is saved, also while the dialog is closed. */
export function AddVendor({ board }: { board: Board }) {
  const [isOpen, setIsOpen] = useState(false);
  const [vendor, setVendor] = useState(EMPTY);
  const { run, isBusy } = useBusy();
  const close = () => setIsOpen(false);
  // Only the Cancel button goes through this; the dialog's own `onClose` just closes and keeps the
  // text.
  const cancel = useKeptText(isChanged(EMPTY, vendor), "The new vendor hasn't been saved yet.", { isOpen, close });
  const { reload, reloadIfOld } = board.vendors;
  const sendNew = useSendNew<Vendor, typeof EMPTY>({
    isBegun: isOpen,
    list: { reload, reloadIfOld },
    // The typed name is trimmed before comparing, so "Foils " is found again as a stored "Foils".
    isSent: ({ name }, sent) => name === sent.name.trim(),
  });

  const addVendor = async () => {
    // A name of spaces alone passes for empty, and nothing is sent.
    if (!vendor.name.trim()) {
      showMessage('Vendor name required');
      return;
    }
    const sent = await sendNew(vendor, () => request('/vendors', { json: vendor }));
    if (!sent.ok) {
      showMessage(failureText(sent, 'Failed'), { title: `Vendor ${vendor.name}` });
      return;
    }
    // Needed because the text outlasts the dialog: otherwise the saved vendor would stand there at
    // the next opening. After a failure this isn't reached, and the text stays for another try.
    setVendor(EMPTY);
    close();
    board.reload();
  };

  const box = (name: keyof typeof EMPTY) => ({
    value: vendor[name],
    // Builds on the latest state, so changes to two boxes before the next render are both kept.
    onChange: (text: string) => setVendor((before) => ({ ...before, [name]: text })),
  });

  return (
    <>
      {/* Opened again while one is being saved, it would lose what is typed next. */}
      <Button busy={isBusy()} onClick={() => setIsOpen(true)}>
        + Vendor
      </Button>
      {isOpen && (
        <Dialog
          title="Add Vendor"
          onClose={close}
          keepsText
          onSubmit={() => run('save', addVendor)}
          actions={
            <>
              <Button onClick={cancel}>Cancel</Button>
              <Button type="submit" tone="primary">
                Save Vendor
              </Button>
            </>
          }
        >
          <TextField label="Name" required {...box('name')} placeholder="Vendor / Business name" />
          <TextField label="Phone" {...box('phone')} type="tel" />
          <TextField label="Email" {...box('email')} type="email" />
          <TextField label="GST Number" {...box('gstNumber')} />
        </Dialog>
      )}
    </>
  );
}
