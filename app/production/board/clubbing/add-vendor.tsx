import { useState } from 'react';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Dialog } from '#app/foundation/ui/dialog.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import type { Board } from '#app/production/board/use-board.ts';

const EMPTY = { name: '', phone: '', email: '', gstNumber: '' };

/** Opens a dialog for a new vendor. What is typed there stays until it is saved, also while the dialog is closed. */
export function AddVendor({ board }: { board: Board }) {
  const [isOpen, setIsOpen] = useState(false);
  const [vendor, setVendor] = useState(EMPTY);
  const { run, isBusy } = useBusy();
  const close = () => setIsOpen(false);

  const addVendor = async () => {
    if (!vendor.name.trim()) {
      showMessage('Vendor name required');
      return;
    }
    const answer = await request('/vendors', { json: vendor });
    if (!answer.ok) {
      showMessage(answer.message || 'Failed');
      return;
    }
    setVendor(EMPTY);
    close();
    board.reload();
  };

  const box = (name: keyof typeof EMPTY) => ({
    className: 'field-box',
    autoComplete: 'off',
    value: vendor[name],
    onChange: ({ target }: { target: HTMLInputElement }) =>
      setVendor((before) => ({ ...before, [name]: target.value })),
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
          onSubmit={() => run('save', addVendor)}
          actions={
            <>
              <Button onClick={close}>Cancel</Button>
              <Button type="submit" tone="primary">
                Save Vendor
              </Button>
            </>
          }
        >
          <Field label="Name" required>
            {(attributes) => <input {...attributes} {...box('name')} placeholder="Vendor / Business name" />}
          </Field>
          <Field label="Phone">{(attributes) => <input {...attributes} {...box('phone')} type="tel" />}</Field>
          <Field label="Email">{(attributes) => <input {...attributes} {...box('email')} type="email" />}</Field>
          <Field label="GST Number">{(attributes) => <input {...attributes} {...box('gstNumber')} />}</Field>
        </Dialog>
      )}
    </>
  );
}
