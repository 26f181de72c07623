/*
 * Shows the box for the number of hours after which an order at this step counts as late. The
 * value is read from the draft's lateAfterHours, and each edit sends back a copy of the whole
 * config.
 */
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { FieldError } from '#app/order-pipe/flow/field-error.tsx';
import { SheetSection } from '#app/order-pipe/flow/sheet-section.tsx';
import type { PipeConfig } from '#app/order-pipe/records/pipe.ts';

type LateSectionProps = {
  stepId: string;
  draft: PipeConfig;
  onChange: (config: PipeConfig) => void;
  problem: string | null;
};

/** From when on an order counts as late here. */
export function LateSection({ stepId, draft, onChange, problem }: LateSectionProps) {
  // With { a: 4, b: 8 } and stepId a, hours is 4 and others is { b: 8 }. Emptying the box stores
  // others alone, so the key disappears instead of holding null.
  const { [stepId]: hours, ...others } = draft.lateAfterHours;
  return (
    <SheetSection
      title="Warn me when an order waits too long"
      hint="The card turns red after this many hours here. Leave it empty for no warning."
    >
      <div className="flex items-center gap-2">
        <NumberInput
          aria-label="Warn after how many hours"
          className="field-box max-w-28"
          placeholder="None"
          step={1}
          aria-invalid={problem !== null || undefined}
          value={hours}
          onChange={(value) =>
            onChange({ ...draft, lateAfterHours: value === null ? others : { ...others, [stepId]: value } })
          }
        />
        hours
      </div>
      <FieldError text={problem} />
    </SheetSection>
  );
}
