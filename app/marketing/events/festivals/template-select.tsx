import { MobileSelect, type SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import type { FlyerTemplate } from '#app/marketing/events/records.ts';

/** The templates, after the choice of none. */
export function templateOptions(none: string, templates: readonly FlyerTemplate[] | undefined): SelectOption[] {
  return [{ value: '', label: none }, ...(templates ?? []).map(({ id, name }) => ({ value: id, label: name }))];
}

type TemplateSelectProps = {
  label: string;
  none: string;
  /** Nothing can be chosen before they are known. */
  templates: readonly FlyerTemplate[] | undefined;
  value: string | null | undefined;
  onChange: (id: string | null) => void;
};

/** The template of a festival in the list. A choice goes to the service at once. */
export function TemplateSelect({ label, none, templates, value, onChange }: TemplateSelectProps) {
  return (
    <MobileSelect
      sendsAtOnce
      ariaLabel={label}
      placeholder={label}
      className="field-box min-w-32"
      disabled={!templates}
      options={templateOptions(none, templates)}
      value={value ?? ''}
      onChange={(id) => onChange(id || null)}
    />
  );
}
