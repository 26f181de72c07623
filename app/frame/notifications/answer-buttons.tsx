import { Button } from '#app/foundation/ui/button.tsx';
import { type ActionTone, answersFor, NOTIFICATION_ACTIONS, type Notification } from './records.ts';
import type { Bell } from './use-bell.ts';

const LOOKS: Record<ActionTone, string> = {
  main: 'bg-brand text-white hover:bg-brand-dark',
  forward: 'bg-emerald-700 text-white hover:bg-emerald-800',
  delay: 'bg-red-700 text-white hover:bg-red-800',
  remark: 'bg-slate-600 text-white hover:bg-slate-700',
  date: 'bg-cyan-700 text-white hover:bg-cyan-800',
  design: 'bg-violet-700 text-white hover:bg-violet-800',
};

/** The buttons that fit the notification's type. */
export function AnswerButtons({ notification, bell }: { notification: Notification; bell: Bell }) {
  const { actions, escalates } = answersFor(notification.type);
  const isBusy = bell.isBusy(notification.id);
  return (
    <div data-own-press className="flex flex-wrap gap-2">
      {actions.map((action) => (
        <Button
          key={action}
          small
          tone="own"
          className={LOOKS[NOTIFICATION_ACTIONS[action].tone]}
          disabled={isBusy}
          onClick={() => bell.act(notification, action)}
        >
          {NOTIFICATION_ACTIONS[action].label}
        </Button>
      ))}
      {escalates && (
        <Button
          small
          tone="own"
          className="border border-amber-500 bg-white text-amber-800 hover:bg-amber-50"
          disabled={isBusy}
          onClick={() => bell.escalate(notification)}
        >
          Send to Admin
        </Button>
      )}
    </div>
  );
}
