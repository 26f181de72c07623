/*
 * A titled section with one text box for an order's notes. The caller owns the text: each
 * keystroke goes out through `onChange` and shows once it returns as `notes`.
 */
import { FormSection } from '#app/foundation/ui/form-section.tsx';

type OrderNotesProps = { notes: string; placeholder: string; rows: number; onChange: (notes: string) => void };

export function OrderNotes({ notes, onChange, ...rest }: OrderNotesProps) {
  return (
    <FormSection title="Order Notes">
      <textarea
        {...rest}
        aria-label="Order Notes"
        className="field-box"
        value={notes}
        onChange={({ target }) => onChange(target.value)}
      />
    </FormSection>
  );
}
