/*
 * Lets a user switch approval on or off and pick the role that gives it. The component holds no
 * state: the checkbox and the select both report through `onChange`, and the select appears only
 * once the caller passes a non-null `approver` back.
 */
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { PIPE_APPROVERS } from '#app/order-pipe/records/pipe.ts';
import { approverLabel } from '#app/order-pipe/records/vocabulary.ts';

/**
 * Built once when the module loads. ADMIN gets its own wording here, the other roles take theirs
 * from `approverLabel`.
 */
const APPROVERS = PIPE_APPROVERS.map((role) => ({
  value: role,
  label: role === 'ADMIN' ? 'Admins only' : approverLabel(role),
}));

type ApprovalChoiceProps = {
  /** Null while nobody has to approve. */
  approver: string | null;
  /**
   * Ticking the box hands over 'ADMIN' and clearing it null, so a role picked earlier does not
   * come back with a second tick.
   */
  onChange: (approver: string | null) => void;
};

/** Whether orders leave a phase only by an approval, and by whose. */
export function ApprovalChoice({ approver, onChange }: ApprovalChoiceProps) {
  return (
    <>
      <label className="flex min-h-8 items-center gap-2 phone:min-h-11 touch:min-h-11">
        <input
          type="checkbox"
          checked={approver !== null}
          onChange={({ target }) => onChange(target.checked ? 'ADMIN' : null)}
          className="size-4 shrink-0 accent-brand"
        />
        Needs approval before moving on
      </label>
      {approver !== null && (
        <Field label="Who approves">
          {(box) => (
            <MobileSelect
              {...box}
              ariaLabel="Who approves"
              className="field-box"
              options={APPROVERS}
              value={approver}
              onChange={onChange}
            />
          )}
        </Field>
      )}
    </>
  );
}
