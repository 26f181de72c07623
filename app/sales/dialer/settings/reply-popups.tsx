/*
 * Admins see each seller's reply pop-up state here and can force it on, force it off or give the
 * choice back. The list comes in through useServiceData, and a pick runs through decide, which
 * sends a PUT for that one seller and lays the answer's fields over their entry in the list. Where
 * the answer leaves it open whether the pick was stored, the list is loaded again and its override
 * settles the matter.
 */
import type { ReplyPopupAgent } from '#app/business/calls/dialer.ts';
import { writeFailureText } from '#app/foundation/service/api.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asPlainList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { CodeSelect } from '#app/foundation/ui/boxes/code-select.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';

/**
 * Stands for a missing override in the select, which needs a key for it. The service gets null in
 * its place.
 */
const SELLER_DECIDES = 'own';

/**
 * The keys are the choices of the select, and 'on' and 'off' are also the very values that are
 * sent and stored as the override.
 */
const OVERRIDES = {
  [SELLER_DECIDES]: { label: 'Seller decides', tone: 'grey' },
  on: { label: 'Always on', tone: 'green' },
  off: { label: 'Always off', tone: 'amber' },
} as const;

/** Who is asked for a reply after calls by hand, over the sellers' own switches. */
export function ReplyPopupSection() {
  const agents = useServiceData<ReplyPopupAgent[]>('/dialer/reply-popup/agents', {
    accept: asPlainList,
    on401: 'refuse',
  });
  const { run, isBusy } = useBusy();
  const failure = useFailure();
  // Runs under the seller's id, so that only this seller's select shows as saving.
  const decide = ({ id, name }: ReplyPopupAgent, choice: keyof typeof OVERRIDES) =>
    run(id, async () => {
      failure.clear();
      // A pick of 'on' sends { override: 'on' }, and a pick of 'own' sends { override: null }.
      const override = choice === SELLER_DECIDES ? null : choice;
      // Serves both as the wasDone check of the send and as the last word after it. The comparison
      // is strict: a seller who isn't in the list, or a load without data, gives undefined, which
      // equals neither null nor a choice and so counts as not stored.
      const isStored = async () => (await agents.reload()).data?.find((one) => one.id === id)?.override === override;
      const answer = await sendChoice<Partial<ReplyPopupAgent>>(
        `/dialer/reply-popup/agents/${encodeURIComponent(id)}`,
        { method: 'PUT', json: { override }, on401: 'refuse', wasDone: isStored },
      );
      const stored = answer.ok ? answer.body : null;
      // The answer may hold only some of the fields, so it is laid over the old entry: { override:
      // 'on' } changes that one and keeps the name and the seller's own switch.
      if (stored) agents.change((list) => list.map((one) => (one.id === id ? { ...one, ...stored } : one)));
      // An empty answer doesn't tell that it was done, but the list does.
      else if (!(await isStored())) {
        // An answer that is ok but empty has no failure to put into words, hence the fixed text
        // for it.
        failure.tell(`Reply pop-up for ${name}`, answer.ok ? 'Could not save. Try again.' : writeFailureText(answer));
      }
    });
  return (
    <FormSection
      title={
        <>
          Reply pop-up after CRM Phone calls <small className="font-normal text-slate-500">(admins)</small>
        </>
      }
    >
      <p className="text-slate-600">
        Each seller turns it on or off on CRM → Phone (off until they turn it on). Pick Always on / Always off to decide
        for them; Seller decides gives them their own choice back.
      </p>
      {failure.text && <Notice tone="error">{failure.text}</Notice>}
      <FailedLoad loads={{ 'the sellers': agents }} />
      {agents.isLoading && <p className="text-slate-600">Loading…</p>}
      {agents.data?.length === 0 && <p className="text-slate-600">No sellers found.</p>}
      <ul className="divide-y divide-slate-200">
        {agents.data?.map((agent) => (
          <li key={agent.id} className="flex items-center justify-between gap-3 py-2">
            <div className="min-w-0 break-words">
              <p className="font-medium">{agent.name}</p>
              <p className="text-slate-600 text-xs">
                Pop-up <strong className={agent.enabled ? 'text-green-800' : ''}>{agent.enabled ? 'on' : 'off'}</strong>
                {agent.override && ` · seller's own switch: ${agent.own ? 'on' : 'off'}`}
              </p>
            </div>
            <CodeSelect
              ariaLabel={`Reply pop-up for ${agent.name}`}
              className="w-36 phone:w-44"
              value={agent.override || SELLER_DECIDES}
              table={OVERRIDES}
              isSaving={isBusy(agent.id)}
              onPick={(choice) => decide(agent, choice)}
            />
          </li>
        ))}
      </ul>
    </FormSection>
  );
}
