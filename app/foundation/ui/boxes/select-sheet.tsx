/*
 * Shows a modal sheet at the bottom of the screen with one button per option, the current one
 * ticked. It keeps no state of its own: Radix is told that it is open for as long as it is
 * mounted, so the caller must unmount it to close it. Escape and presses outside come through
 * `onOpenChange`, the × calls `onClose` directly, and a choice goes to `onPick` alone.
 */
import { Check } from 'lucide-react';
import { Dialog as RadixDialog } from 'radix-ui';
import { useClosing } from '#app/foundation/ui/presses/use-closing.ts';
import { useFocusBack } from '#app/foundation/ui/windows/focus-back.ts';
import type { SelectOption } from './mobile-select.tsx';

type SelectSheetProps = {
  value: string;
  /**
   * Each option's `value` is also its React key, so no two may share one.
   */
  options: readonly SelectOption[];
  title: string;
  onClose: () => void;
  /**
   * Called for the current choice too, and without `onClose` after it: the caller has to end the
   * sheet here as well.
   */
  onPick: (value: string) => void;
};

/** The large choices of `MobileSelect` inside the phone's app. */
export function SelectSheet({ title, value, options, onClose, onPick }: SelectSheetProps) {
  const focusBack = useFocusBack();
  const closing = useClosing();
  return (
    <RadixDialog.Root open onOpenChange={(open) => !open && onClose()}>
      <RadixDialog.Portal>
        <RadixDialog.Overlay className="layer-select-sheet fixed inset-0 bg-slate-900/50" {...closing.overlay} />
        <RadixDialog.Content
          aria-describedby={undefined}
          {...closing.content}
          // A long list opens at the current choice.
          onOpenAutoFocus={(event) => {
            // Only the current option has this attribute. The others get `undefined`, not `false`,
            // which React would write out as "false" and this selector would find.
            const current = (event.currentTarget as HTMLElement).querySelector<HTMLElement>('[aria-current]');
            // When `value` matches no option, Radix goes on to focus the first control, the × in
            // the header.
            if (!current) return;
            // Otherwise Radix would move the focus itself after this handler.
            event.preventDefault();
            current.focus();
          }}
          onCloseAutoFocus={focusBack}
          className="layer-select-sheet fixed inset-x-0 bottom-0 max-h-[70dvh] overflow-y-auto overscroll-contain rounded-t-2xl bg-white pb-[env(safe-area-inset-bottom)] shadow-xl"
          // The drop-down may stand in a row that opens on a press; events rise from the sheet to it.
          onClick={(event) => event.stopPropagation()}
        >
          <header className="sticky top-0 flex items-center justify-between border-slate-200 border-b bg-white pl-4">
            <RadixDialog.Title className="min-w-0 truncate font-semibold text-base text-slate-900">
              {title}
            </RadixDialog.Title>
            <button
              type="button"
              aria-label="Close"
              onClick={onClose}
              className="size-11 shrink-0 text-slate-500 text-xl"
            >
              ×
            </button>
          </header>
          {options.map((option) => (
            <button
              key={option.value}
              type="button"
              aria-current={option.value === value || undefined}
              onClick={() => onPick(option.value)}
              className="flex min-h-12 w-full items-center justify-between gap-3 px-4 py-2 text-left text-base text-slate-800 active:bg-slate-100 aria-current:font-bold aria-current:text-brand"
            >
              <span className="min-w-0 break-words">{option.label}</span>
              {option.value === value && <Check className="size-5 shrink-0" aria-hidden />}
            </button>
          ))}
        </RadixDialog.Content>
      </RadixDialog.Portal>
    </RadixDialog.Root>
  );
}
