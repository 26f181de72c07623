/*
 * Credits the points of an active automatic activity to a chosen member of staff. The activities
 * and staff come from the shared bonus data, while the choices and the note are held here until a
 * credit succeeds. A submit runs the checks first, then sends through the hook that guards against
 * crediting twice, then reloads the points and reports the outcome. After a failure the form keeps
 * what was typed, so the same credit can be tried again.
 */
import { Zap } from 'lucide-react';
import { useState } from 'react';
import { failureText } from '#app/foundation/service/request.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { useOutcome } from '#app/marketing/outcome.tsx';
import { activityText, openActivities } from './records.ts';
import type { BonusPoints } from './use-bonus-points.ts';
import { useDirectCredit } from './use-direct-credit.ts';

/**
 * Both the first state and what a success puts back. An empty id means that nothing has been
 * chosen, which matches the empty option at the top of each select.
 */
const EMPTY = { activityId: '', userId: '', note: '' };

export function DirectCredit({ bonus }: { bonus: BonusPoints }) {
  const { allActivities, staff, reloadPoints } = bonus;
  const send = useDirectCredit(bonus);
  const [typed, setTyped] = useState(EMPTY);
  const outcome = useOutcome();
  // Only the note counts as unsaved work; the two choices alone don't hold anyone back. The reset
  // after a success empties it and so lifts the guard.
  useLeaveGuard(typed.note !== '', "The points haven't been credited yet.");
  const activities = openActivities(allActivities.data, 'AUTOMATIC');
  // What was chosen may have been switched off since.
  const activity = activities.find(({ id }) => id === typed.activityId);

  // Each check returns before anything is sent. It tests the activity found in the current list,
  // not the typed id, so one that was switched off after being chosen is refused here.
  const credit = async () => {
    outcome.clear();
    if (!activity) return outcome.fail('Choose an automatic activity');
    if (!typed.userId) return outcome.fail('Choose who to credit');
    const answer = await send({ activity, userId: typed.userId, note: typed.note });
    // A lost answer may still stand for a credit that was made, so the points are read again then
    // too. Any other failure leaves them as they are.
    if (answer.ok || answer.isLost) reloadPoints();
    if (!answer.ok) {
      const name = staff.data?.find(({ id }) => id === typed.userId)?.fullName;
      return outcome.fail(failureText(answer, 'Could not credit points'), `Points for ${name}`);
    }
    outcome.succeed('Points credited.');
    setTyped(EMPTY);
  };

  return (
    <section aria-label="Direct credit" className="flex flex-col gap-3">
      <h3 className="font-semibold">Credit an automatic activity directly</h3>
      <FailedLoad loads={{ 'the staff': staff }} />
      {allActivities.data && activities.length === 0 && (
        <p className="text-slate-500">No automatic activities defined yet — add one above with type "Automatic".</p>
      )}
      {outcome.notice}
      {activities.length > 0 && (
        <Form onSubmit={credit} className="grid grid-cols-[1fr_1fr_1fr_auto] gap-2 phone:grid-cols-1">
          <MobileSelect
            className="field-box"
            ariaLabel="Activity to credit"
            placeholder="Activity…"
            value={activity?.id ?? ''}
            onChange={(activityId) => setTyped((latest) => ({ ...latest, activityId }))}
            options={[
              { value: '', label: 'Activity…' },
              ...activities.map((option) => ({ value: option.id, label: activityText(option) })),
            ]}
          />
          <MobileSelect
            className="field-box"
            ariaLabel="Who gets the points"
            placeholder="Credit to…"
            value={typed.userId}
            onChange={(userId) => setTyped((latest) => ({ ...latest, userId }))}
            options={[
              { value: '', label: 'Credit to…' },
              ...(staff.data ?? []).map(({ id, fullName }) => ({ value: id, label: fullName })),
            ]}
          />
          <input
            className="field-box"
            aria-label="Note (optional)"
            placeholder="Note (optional)"
            autoComplete="off"
            value={typed.note}
            onChange={({ target }) => setTyped((latest) => ({ ...latest, note: target.value }))}
          />
          <Button type="submit" tone="primary" busyText="Credit points" disabled={!staff.data}>
            <Zap className="size-4" aria-hidden /> Credit points
          </Button>
        </Form>
      )}
    </section>
  );
}
