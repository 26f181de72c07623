import type { ComponentProps } from 'react';
import type { Vendor } from '#app/business/vendors/vendors.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import type { RowMark } from '#app/foundation/ui/presses/use-decided-rows.ts';
import { useItemActions } from '#app/production/board/items/item-actions.tsx';
import type { ProcessingLine } from './processing-lines.ts';
import { stageAge } from './stage-age.ts';

/** What a card and a table row are drawn from. */
export type LineRowProps = {
  mark: RowMark;
  line: ProcessingLine;
  /** What the customer wants of the item. */
  instructions: string | undefined;
  vendors: readonly Vendor[];
  /** Who finishes the item; an empty text for nobody yet. */
  vendorId: string;
  onVendor: (vendorId: string) => void;
  /** An item of the list is on its way to "ready". */
  isMarking: boolean;
};

type VendorSelectProps = Pick<ComponentProps<typeof MobileSelect>, 'id' | 'ariaLabel' | 'className'> & {
  row: LineRowProps;
};

export function VendorSelect({ row: { vendors, vendorId, onVendor }, ...rest }: VendorSelectProps) {
  return (
    <MobileSelect
      {...rest}
      placeholder="Select Vendor..."
      value={vendorId}
      onChange={onVendor}
      options={[
        { value: '', label: 'Select Vendor...' },
        ...vendors.map(({ id, name }) => ({ value: id, label: name })),
      ]}
    />
  );
}

export function ReadyButton({ line, isMarking, children }: LineRowProps & { children: string }) {
  const { markItemReady, isBusy } = useItemActions();
  const { orderItem } = line.item;
  return (
    <Button
      small
      tone="primary"
      disabled={isMarking}
      busy={isBusy('stage', orderItem.id)}
      onClick={() => markItemReady({ ...orderItem, productName: orderItem.product.name })}
    >
      {children}
    </Button>
  );
}

/** How long the item's sheet has been in processing. */
export function StageAge({ line, otherwise = null }: { line: ProcessingLine; otherwise?: string | null }) {
  const age = stageAge(line.sheet.updatedAt);
  return age ? <Badge tone={age.tone}>{age.text}</Badge> : otherwise;
}
