/*
 * Lets the sales agent of an order be chosen from a list, with the choice held by the parent.
 */
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import type { LoadedItem } from './records.ts';

type AgentSectionProps = {
  agents: LoadedItem['agents'];
  /** Empty while the order has none. Once it has one, it keeps one. */
  chosen: string;
  onChange: (agentId: string) => void;
};

/**
 * "— No agent —" is offered only while `chosen` is empty. `itemBody` leaves an empty agent out of
 * what it sends, so going back to none would change nothing at the service.
 */
export function AgentSection({ agents, chosen, onChange }: AgentSectionProps) {
  return (
    <FormSection title="Order Details">
      <Field label="Sales Agent" className="max-w-sm">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="Sales Agent"
            options={chosen ? agents : [{ value: '', label: '— No agent —' }, ...agents]}
            value={chosen}
            onChange={onChange}
          />
        )}
      </Field>
    </FormSection>
  );
}
