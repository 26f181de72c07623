import { classNames } from '#app/foundation/ui/class-names.ts';
import type { ReplyPopupState } from './use-reply-popup.ts';

type ReplyPopupToggleProps = { state: ReplyPopupState; busy: boolean; onChange: (enabled: boolean) => void };

const TITLE = 'Reply pop-up after calls';

/** The caller's own switch, unless an admin has decided. */
export function ReplyPopupToggle({ state: { enabled, override }, busy, onChange }: ReplyPopupToggleProps) {
  return (
    <div className="flex items-center gap-3 rounded-lg border border-slate-200 bg-white py-1.5 pr-2 pl-3">
      <div className="min-w-0 flex-1">
        <p className="font-medium">{TITLE}</p>
        <p className="text-slate-600 text-xs">
          {override
            ? `Turned ${enabled ? 'on' : 'off'} by admin.`
            : 'Asks how the call went and sends the WhatsApp reply.'}
        </p>
      </div>
      <button
        type="button"
        role="switch"
        aria-checked={enabled}
        aria-label={TITLE}
        aria-busy={busy}
        // While it is saved it keeps the focus.
        aria-disabled={busy}
        disabled={Boolean(override)}
        onClick={() => !busy && onChange(!enabled)}
        className={classNames(
          'flex size-11 shrink-0 items-center justify-center disabled:opacity-50',
          busy && 'cursor-progress opacity-50',
        )}
      >
        <span
          className={classNames('flex h-6 w-10 rounded-full p-0.5', enabled ? 'justify-end bg-brand' : 'bg-slate-400')}
        >
          <span className="size-5 rounded-full bg-white shadow" />
        </span>
      </button>
    </div>
  );
}
