import { type ReactNode, useState } from 'react';
import { useNoneYet } from '#app/foundation/service/use-none-yet.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { AddVendor } from './add-vendor.tsx';
import type { Vendor } from './vendors.ts';

type NoVendorsProps = {
  vendors: ServiceLoad<Vendor[]>;
  className?: string;
  /** In place of "No vendors yet." */
  children?: ReactNode;
};

/** Stands where a vendor must be chosen, and takes the first one in place where the business has none yet. */
export function NoVendors({ vendors, className, children = 'No vendors yet.' }: NoVendorsProps) {
  const [isOpen, setIsOpen] = useState(false);
  const areMissing = useNoneYet(vendors);
  // A colleague's first vendor doesn't take away what is being typed.
  if (!areMissing && !isOpen) return null;
  return (
    <>
      {areMissing && (
        <Notice tone="warning" className={className}>
          {children}{' '}
          <LinkButton className="phone:-my-3" onClick={() => setIsOpen(true)}>
            Add a vendor
          </LinkButton>
        </Notice>
      )}
      <AddVendor vendors={vendors} isOpen={isOpen} onClose={() => setIsOpen(false)} onAdded={vendors.reload} />
    </>
  );
}
