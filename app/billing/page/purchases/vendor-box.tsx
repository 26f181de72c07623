/*
 * Offers the vendors by name and hands on the id of the chosen one, for the bill form as well as
 * the payment form. The box and the NoVendors note get the same load and sit side by side in a
 * fragment, each two columns wide.
 */
import { NoVendors } from '#app/business/vendors/no-vendors.tsx';
import type { Vendor } from '#app/business/vendors/vendors.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { ChoiceBox, choicesOf } from '#app/foundation/ui/forms/entry-boxes.tsx';

type VendorBoxProps = {
  vendors: ServiceLoad<Vendor[]>;
  value: string;
  onChange: (vendorId: string) => void;
};

export function VendorBox({ vendors, value, onChange }: VendorBoxProps) {
  return (
    <>
      <ChoiceBox
        className="col-span-2"
        label="Vendor"
        options={choicesOf('Vendor', vendors.data, ({ name }) => name)}
        value={value}
        onChange={onChange}
      />
      <NoVendors vendors={vendors} className="col-span-2">
        No vendors yet — add one in Accounts &gt; Vendors.
      </NoVendors>
    </>
  );
}
