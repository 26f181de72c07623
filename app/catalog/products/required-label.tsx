/** A field's heading, marked when the field is compulsory. */
export function RequiredLabel({ text, required = true }: { text: string; required?: boolean }) {
  return (
    <>
      {text}
      {required && <span className="text-red-600"> *</span>}
    </>
  );
}
