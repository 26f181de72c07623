/*
 * Lets the user set, for each sales agent, the commission category and whether agency rates are
 * used. Both controls go through `save`, which sends one setting and can check it against the
 * stored list, and through `show`, which puts a confirmed value into the loaded list. The controls
 * draw from that list, so neither shows a new value before the list has it. A category change then
 * reloads the whole tab, whereas a switched checkbox doesn't.
 */
import { failureText } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import type { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { watchPage } from '#app/foundation/ui/messages/show-failure.ts';
import { Panel } from './panel.tsx';
import { SALES_AGENT_CATEGORIES, type SalesAgent } from './records.ts';

type SalesAgentCategoriesProps = {
  load: ReturnType<typeof useServiceData<SalesAgent[]>>;
  /** Loads the whole tab again: the figures go by the categories. */
  onReload: () => void;
};

const SWITCH_FAILURE = 'Failed to save Agency Rates setting — the checkbox was NOT updated. Please try again.';

/** How each agent's commission is reckoned. */
export function SalesAgentCategories({ load, onReload }: SalesAgentCategoriesProps) {
  // Work is marked by the agent's id, so both controls of one agent are disabled while either is
  // being saved, and the other agents stay usable.
  const { run, isBusy } = useBusy();

  // `setting` is the last part of the address and `json` its new value; `isStored` tells whether a
  // freshly read agent already has that value.
  const save = (agent: SalesAgent, setting: string, json: object, isStored: (stored: SalesAgent) => boolean) =>
    sendChoice(`/cost-table/sales-agents/${encodeURIComponent(agent.id)}/${setting}`, {
      method: 'PUT',
      json,
      // Answers from a new read of the list: true if the agent has the value, false if it has
      // another or is no longer listed, and undefined if the read gave no data, so that "unknown"
      // isn't taken for "no".
      wasDone: async () => {
        const { data } = await load.reload();
        return data?.some((stored) => stored.id === agent.id && isStored(stored));
      },
    });

  // Changes one agent in the loaded list without asking the service; the other agents stay the
  // same objects.
  const show = ({ id }: SalesAgent, change: Partial<SalesAgent>) =>
    load.change((agents) => agents.map((agent) => (agent.id === id ? { ...agent, ...change } : agent)));

  const changeCategory = (agent: SalesAgent, code: string) =>
    run(agent.id, async () => {
      // The select box has an empty text for "No category", but the service stores null. Both the
      // request and the check below use null, and the check also reads a stored empty text as
      // null.
      const category = code || null;
      // Made before the request goes out and given the answer afterwards, so it spans the whole
      // wait.
      const tellIfGone = watchPage(`Category of ${agent.fullName}`);
      const answer = await save(
        agent,
        'category',
        { category },
        (stored) => (stored.salesAgentCategory || null) === category,
      );
      tellIfGone(answer);
      if (answer.ok) await show(agent, { salesAgentCategory: category });
      // Runs after a failure too, so the list then goes back to what is stored. After a success,
      // the profit and commission figures need it, as they were reckoned with the old category.
      onReload();
    });

  // The checkbox is controlled by the loaded list: it keeps its old state until `show` changes the
  // list, which happens only after an answer that is ok.
  const switchAgencyRates = (agent: SalesAgent, enabled: boolean) =>
    run(agent.id, async () => {
      const answer = await save(
        agent,
        'agency-rates-flag',
        { enabled },
        (stored) => stored.usesAgencyRatesForCommission === enabled,
      );
      if (answer.ok) return show(agent, { usesAgencyRatesForCommission: enabled });
      // After a refusal the list is read again before the message appears, so the checkbox behind
      // the message shows the stored state.
      if (!answer.isLost) await load.reload();
      showMessage(failureText(answer, SWITCH_FAILURE), { title: `Agency Rates of ${agent.fullName}` });
    });

  return (
    <Panel title="Sales Agent Categories">
      <FailedLoad loads={{ 'the sales agents': load }} className="m-3" />
      <ul className="divide-y divide-slate-100">
        {load.data?.map((agent) => (
          <li key={agent.id} className="flex flex-wrap items-center gap-x-4 gap-y-1 px-4 py-2.5">
            <div className="min-w-0 flex-1 basis-40">
              <p className="break-words font-medium text-slate-900">{agent.fullName}</p>
              <p className="break-words text-slate-500 text-xs">{agent.email}</p>
            </div>
            <label
              title="When on, this agent's commission sheet checks Cost Table > Agency Rates first (exact product+quantity match) before the normal category calc"
              className="flex items-center gap-2 phone:min-h-11 touch:min-h-11"
            >
              <input
                type="checkbox"
                className="size-4 accent-brand phone:size-5"
                checked={agent.usesAgencyRatesForCommission}
                disabled={isBusy(agent.id)}
                onChange={({ target }) => switchAgencyRates(agent, target.checked)}
              />
              Agency Rates
            </label>
            <MobileSelect
              className="field-box w-48 phone:w-full"
              ariaLabel={`Category of ${agent.fullName}`}
              placeholder="Category"
              sendsAtOnce
              value={agent.salesAgentCategory ?? ''}
              disabled={isBusy(agent.id)}
              options={SALES_AGENT_CATEGORIES}
              onChange={(code) => changeCategory(agent, code)}
            />
          </li>
        ))}
      </ul>
    </Panel>
  );
}
