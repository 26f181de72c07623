/*
 * A box for one amount that shows either the text being typed or the stored sum. Each change goes
 * up as text, and leaving the box asks for it to be saved; Enter only leaves the box, so both ways
 * save through the same step.
 */
import { LoaderCircle } from 'lucide-react';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import type { ChargedShipment } from './courier-charges.ts';

export type TakenBoxProps = {
  /**
   * Its stored amount fills the box only while typed is undefined; an emptied box is '' and stays
   * empty.
   */
  shipment: ChargedShipment;
  /** What stands in the box in place of the stored amount. */
  typed: string | undefined;
  isSaving: boolean;
  /**
   * Takes the text and not a number, so that a half-typed "-" isn't lost. Undefined drops the
   * text, and the stored amount shows again.
   */
  onType: (shipmentId: string, text: string | undefined) => void;
  /**
   * Not called when the box is left with nothing typed.
   */
  onSave: (shipment: ChargedShipment, text: string) => void;
};

/** What was taken from the customer for the courier. It saves itself when it is left. */
export function TakenBox({ shipment, typed, isSaving, onType, onSave }: TakenBoxProps) {
  const place = useRestWhileSending<HTMLSpanElement>(isSaving, { replaces: true });
  return (
    <span ref={place} className="inline-flex w-32 max-w-full items-center gap-1.5">
      {isSaving && <LoaderCircle className="size-4 shrink-0 animate-spin text-slate-400" aria-label="Saving" />}
      <NumberInput
        signed
        placeholder="0"
        aria-label={`Taken from the customer of ${shipment.orderNo}`}
        className="field-box min-w-0"
        value={typed ?? shipment.taken}
        onChange={(_, text) => onType(shipment.shipmentId, text)}
        onKeyDown={({ key, currentTarget }) => key === 'Enter' && currentTarget.blur()}
        onBlur={() => typed !== undefined && onSave(shipment, typed)}
      />
    </span>
  );
}
