/*
 * Shows the order's free-text notes as a controlled box: the parent owns the text, and each edit
 * hands it the whole new string, not the event.
 */
import { FormSection } from '#app/orders/form-section.tsx';

type OrderNotesProps = { notes: string; onChange: (notes: string) => void };

export function OrderNotes({ notes, onChange }: OrderNotesProps) {
  return (
    <FormSection title="Order Notes">
      <textarea
        aria-label="Order Notes"
        className="field-box"
        rows={4}
        placeholder="Any additional notes or instructions..."
        value={notes}
        onChange={({ target }) => onChange(target.value)}
      />
    </FormSection>
  );
}
