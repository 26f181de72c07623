/** What is wrong with the control above it; nothing when nothing is. */
export function FieldError({ id, text }: { id?: string; text: string | null | undefined }) {
  if (!text) return null;
  return (
    <p id={id} role="alert" className="text-red-700 text-xs">
      {text}
    </p>
  );
}
