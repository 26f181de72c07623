/**
 * Wraps the browser's colour input as a controlled box whose one label serves both as tooltip and
 * as name for screen readers.
 */
type ColorBoxProps = { label: string; value: string; onChange: (color: string) => void };

export function ColorBox({ label, value, onChange }: ColorBoxProps) {
  return (
    <input
      type="color"
      aria-label={label}
      title={label}
      value={value}
      onChange={({ target }) => onChange(target.value)}
      className="h-9 w-10 shrink-0 rounded-lg border border-slate-300 bg-white p-1 phone:h-11 touch:h-11"
    />
  );
}
