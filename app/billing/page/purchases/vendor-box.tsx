import type { Vendor } from '#app/business/vendors/vendors.ts';
import { ChoiceBox, choicesOf } from '#app/foundation/ui/forms/entry-boxes.tsx';

type VendorBoxProps = {
  /** Undefined until they are loaded. */
  vendors: readonly Vendor[] | undefined;
  value: string;
  onChange: (vendorId: string) => void;
};

export function VendorBox({ vendors, value, onChange }: VendorBoxProps) {
  return (
    <div className="col-span-2">
      <ChoiceBox
        label="Vendor"
        options={choicesOf('Vendor', vendors, ({ name }) => name)}
        value={value}
        onChange={onChange}
      />
      {vendors?.length === 0 && (
        <p className="mt-1 text-slate-500 text-xs">No vendors yet — add one in Accounts &gt; Vendors.</p>
      )}
    </div>
  );
}
