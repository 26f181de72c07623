/*
 * Shows whether the reply pop-up is on and lets the caller switch it. It holds no state: a change
 * goes out through onChange, and the switch follows the state passed in. An override disables the
 * switch and replaces the explanation with the admin's decision.
 */
import { Switch } from '#app/foundation/ui/switch.tsx';
import type { ReplyPopupState } from './use-reply-popup.ts';

type ReplyPopupToggleProps = { state: ReplyPopupState; busy: boolean; onChange: (enabled: boolean) => void };

/**
 * Serves as the visible heading and as the switch's label, so the two stay alike.
 */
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
      <Switch label={TITLE} isOn={enabled} busy={busy} disabled={Boolean(override)} onChange={onChange} />
    </div>
  );
}
