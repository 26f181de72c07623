/*
 * Shows the button that opens the vendor dialog, keeps whether it is open, and hands over the
 * board's reload for when a vendor has been added.
 */
import { useState } from 'react';
import { AddVendor } from '#app/business/vendors/add-vendor.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import type { Board } from '#app/production/board/use-board.ts';

export function AddVendorButton({ board }: { board: Board }) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button onClick={() => setIsOpen(true)}>+ Vendor</Button>
      <AddVendor vendors={board.vendors} isOpen={isOpen} onClose={() => setIsOpen(false)} onAdded={board.reload} />
    </>
  );
}
