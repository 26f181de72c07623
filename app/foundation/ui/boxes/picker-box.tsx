import { Calendar } from 'lucide-react';
import type { ComponentProps, ReactNode, RefObject } from 'react';
import { useBrowserValue } from '#app/foundation/ui/page/use-browser-value.ts';

type PickerBoxProps = Omit<ComponentProps<'input'>, 'type' | 'ref' | 'children'> & {
  type: 'date' | 'month';
  field: RefObject<HTMLInputElement | null>;
  /** The text box in which people type. */
  children: ReactNode;
};

/**
 * Lays the browser's own field, unseen, over a text box. It holds the value and opens the picker: on touch screens by a
 * press anywhere, else by the glyph, so that a mouse can go into the text.
 */
export function PickerBox({ field, children, ...rest }: PickerBoxProps) {
  const hasPicker = useBrowserValue(() => isKnown(rest.type), true);
  return (
    <span className="@container relative block w-full min-w-0">
      {children}
      <button
        type="button"
        // By keyboard the text box opens the picker.
        tabIndex={-1}
        aria-hidden
        hidden={!hasPicker}
        disabled={rest.disabled || rest.readOnly}
        // In a small box, or with large letters, the text needs its room.
        className="@max-[7.5rem]:hidden absolute inset-y-0 right-0 grid w-9 place-items-center text-slate-500 disabled:opacity-50 [[aria-invalid=true]~&]:text-red-700"
        // After the choice typing goes on in the text.
        onMouseDown={(event) => {
          event.preventDefault();
          event.currentTarget.parentElement?.querySelector('input')?.focus();
        }}
        onClick={() => openPicker(field.current)}
      >
        <Calendar className="size-4" />
      </button>
      <input
        {...rest}
        ref={field}
        tabIndex={-1}
        aria-hidden
        className="pointer-events-none absolute inset-0 size-full opacity-0 touch:pointer-events-auto"
        onClick={() => openPicker(field.current)}
        // The text box says it.
        onInvalid={(event) => event.preventDefault()}
      />
    </span>
  );
}

/** On desks Firefox and Safari have nothing to pick a month from. */
function isKnown(type: string): boolean {
  const field = document.createElement('input');
  field.type = type;
  return field.type === type;
}

export function openPicker(field: HTMLInputElement | HTMLSelectElement | null): void {
  try {
    field?.showPicker();
  } catch {
    // Not everywhere can a page open it; typing works.
  }
}
