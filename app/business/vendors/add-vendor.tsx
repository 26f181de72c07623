import { useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useKeptText } from '#app/foundation/ui/unsaved/use-kept-text.ts';
import { isChanged } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import type { Vendor } from './vendors.ts';

const EMPTY = { name: '', phone: '', email: '', gstNumber: '' };

type AddVendorProps = {
  vendors: Pick<ServiceLoad<Vendor[]>, 'reload' | 'reloadIfOld'>;
  isOpen: boolean;
  onClose: () => void;
  /** Brings the new one into what shows the vendors. */
  onAdded: () => unknown;
};

/**
 * The dialog for a new vendor. What is typed there stays until it is saved, also while it is closed: this is always drawn,
 * beside the button that opens it.
 */
export function AddVendor({ vendors, isOpen, onClose, onAdded }: AddVendorProps) {
  const [vendor, setVendor] = useState(EMPTY);
  const { run, isBusy } = useBusy();
  const cancel = useKeptText(isChanged(EMPTY, vendor), "The new vendor hasn't been saved yet.", {
    isOpen,
    close: onClose,
  });
  const sendNew = useSendNew<Vendor, typeof EMPTY>({
    isBegun: isOpen,
    list: vendors,
    isSent: ({ name }, sent) => name === sent.name.trim(),
  });

  const addVendor = async () => {
    if (!vendor.name.trim()) {
      showMessage('Vendor name required');
      return;
    }
    const sent = await sendNew(vendor, () => request('/vendors', { json: vendor }));
    if (!sent.ok) {
      // A colleague may have added it a moment ago.
      vendors.reload();
      showMessage(failureText(sent, 'Failed'), { title: `Vendor ${vendor.name}` });
      return;
    }
    setVendor(EMPTY);
    onClose();
    onAdded();
  };

  const box = (name: keyof typeof EMPTY) => ({
    value: vendor[name],
    onChange: (text: string) => setVendor((before) => ({ ...before, [name]: text })),
  });

  return (
    isOpen && (
      <Dialog
        title="Add Vendor"
        onClose={onClose}
        keepsText
        onSubmit={() => run('save', addVendor)}
        // Opened again while one is being saved, it would lose what is typed next.
        busy={isBusy()}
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
    )
  );
}
