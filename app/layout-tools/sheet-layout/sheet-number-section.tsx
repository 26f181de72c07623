import { classNames } from '#app/foundation/ui/class-names.ts';
import { PanelSection } from './panel-section.tsx';

type SheetNumberSectionProps = {
  value: string;
  onChange: (typed: string) => void;
  /** The name of the print, once there can be one. */
  fileName: string | null;
};

/** Names the sheet, its print, and what is kept of it on the device. */
export function SheetNumberSection({ value, onChange, fileName }: SheetNumberSectionProps) {
  return (
    <PanelSection title="Sheet Number">
      <input
        aria-label="Sheet Number"
        placeholder="e.g. 001 or MED-12"
        maxLength={60}
        autoComplete="off"
        value={value}
        onChange={({ target }) => onChange(target.value)}
        className={classNames('field-box', value.trim() && 'border-indigo-600 bg-indigo-50')}
      />
      {fileName && <p className="break-all text-slate-500 text-xs">Saves as {fileName}</p>}
    </PanelSection>
  );
}
