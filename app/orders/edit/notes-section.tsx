/*
 * Shows the order's notes in a text box that keeps no state itself: each keystroke hands the whole
 * text to `onChange`.
 */
import { FormSection } from '#app/orders/form-section.tsx';

export function NotesSection({ notes, onChange }: { notes: string; onChange: (notes: string) => void }) {
  return (
    <FormSection title="Order Notes">
      <textarea
        aria-label="Order Notes"
        className="field-box"
        rows={3}
        placeholder="Any additional notes..."
        value={notes}
        onChange={({ target }) => onChange(target.value)}
      />
    </FormSection>
  );
}
