/*
 * Loads the sellers for an admin and renders the select that picks whose leads are called. The
 * hook gives a list and a problem text, and the component takes the list, so loading and choosing
 * stay apart.
 */
import { loadProblem } from '#app/foundation/service/load-problem.ts';
import { asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Field } from '#app/foundation/ui/field.tsx';

type Seller = { id: string; fullName: string };

/** Those whose leads an admin can call. */
export function useSellers(isAdmin: boolean) {
  // Anyone but an admin passes null instead of a path. The list falls back to an empty one, so it
  // can be mapped while there is no data.
  const { data, error } = useServiceData<Seller[]>(isAdmin ? '/call-compliance/agents' : null, {
    accept: asPlainList,
    on401: 'refuse',
  });
  const problem = loadProblem(error);
  return { list: data ?? [], problem: problem ? `Could not load sellers: ${problem}` : '' };
}

type SellerChoiceProps = {
  sellers: readonly Seller[];
  value: string;
  onChange: (id: string) => void;
  isLocked: boolean;
};

export function SellerChoice({ sellers, value, onChange, isLocked }: SellerChoiceProps) {
  // An empty value means one's own leads and matches the first option; the hint then stays away,
  // too.
  return (
    <Field
      label="Whose leads to call"
      hint={value && "Calls are saved under your name; the lead's status and follow-ups update on the seller's lead."}
    >
      {(box) => (
        <MobileSelect
          {...box}
          className="field-box"
          disabled={isLocked}
          value={value}
          placeholder="Whose leads to call"
          options={[
            { value: '', label: 'My own leads' },
            ...sellers.map(({ id, fullName }) => ({ value: id, label: fullName })),
          ]}
          onChange={onChange}
        />
      )}
    </Field>
  );
}
