/*
 * Lets the AiSensy tag of an agent be edited in place, in cards on a phone and in a table
 * elsewhere. Both layouts draw the same form through `tagForm`, and the typed text lives in the
 * tab, so it outlasts a change of layout. An agent without an entry in `typed` shows its stored
 * tag; typing makes the entry, and a successful save removes it.
 */
import { useState } from 'react';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Form } from '#app/foundation/ui/form.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import type { ComplianceAgent } from './records.ts';
import { defaultTag, tagOf } from './texts.ts';

type AgentTagsTabProps = {
  agents: ComplianceAgent[];
  /** True once it is saved. `before` is what the agent had when the typing began. */
  onSave: (agent: ComplianceAgent, before: string, tag: string) => Promise<boolean>;
};

export function AgentTagsTab({ agents, onSave }: AgentTagsTabProps) {
  const isPhone = usePhoneLayout();
  /** What isn't saved yet, by agent. */
  const [typed, setTyped] = useState<Record<string, { before: string; tag: string }>>({});
  // Text typed back to its starting value isn't unsaved: "A" changed to "B" and back to "A" leaves
  // nothing to guard.
  const isUnsaved = Object.values(typed).some(({ before, tag }) => tag !== before);
  useLeaveGuard(isUnsaved, "An agent's AiSensy tag hasn't been saved yet.");

  // A plain function and not a component: a component defined in here would be a new type at each
  // render, and React would remount its input, losing the focus at each key.
  const tagForm = (agent: ComplianceAgent, placeholder: string) => {
    const stored = tagOf(agent);
    // `before` is fixed at the first key and carried through later ones, so a list reloaded
    // meanwhile doesn't change it and `onSave` learns what the typing started from.
    const { before, tag } = typed[agent.id] ?? { before: stored, tag: stored };
    return (
      <Form
        className="flex items-center gap-2"
        onSubmit={async () => {
          // Without its entry the input falls back on the agent's stored tag. If the answer is
          // false the entry stays, and with it the typed text.
          if (await onSave(agent, before, tag)) setTyped(({ [agent.id]: _, ...others }) => others);
        }}
      >
        <input
          aria-label={`AiSensy tag of ${agent.fullName}`}
          autoComplete="off"
          className="field-box min-w-0 flex-1"
          placeholder={placeholder}
          value={tag}
          onChange={({ target }) => setTyped((current) => ({ ...current, [agent.id]: { before, tag: target.value } }))}
        />
        <Button type="submit" busyText="Saving…">
          Save
        </Button>
      </Form>
    );
  };

  return (
    <div className="flex flex-col gap-4 phone:gap-3">
      <p className="text-slate-600 text-sm">
        Map each agent to the tag name their contacts carry in AiSensy (e.g. "{exampleTag(agents)}"). Defaults to their
        first name if left blank.
      </p>
      {isPhone ? (
        <ul className="flex flex-col gap-3">
          {agents.map((agent) => (
            <li key={agent.id} className="flex flex-col gap-2 rounded-xl border border-slate-200 bg-white p-3">
              <p className="flex items-center justify-between gap-2 font-semibold">
                {agent.fullName} <Badge>{agent.role}</Badge>
              </p>
              <p className="text-slate-600 text-sm">{agent.phone || '—'}</p>
              {tagForm(agent, `AiSensy tag (default: ${defaultTag(agent)})`)}
            </li>
          ))}
        </ul>
      ) : (
        <TableBox label="Agents">
          <table className="data-table">
            <thead>
              <tr>
                <th>Agent</th>
                <th>Role</th>
                <th>Phone</th>
                <th>AiSensy Tag</th>
              </tr>
            </thead>
            <tbody>
              {agents.map((agent) => (
                <tr key={agent.id}>
                  <td className="font-medium">{agent.fullName}</td>
                  <td>{agent.role}</td>
                  <td>{agent.phone || '—'}</td>
                  <td>{tagForm(agent, defaultTag(agent))}</td>
                </tr>
              ))}
            </tbody>
          </table>
        </TableBox>
      )}
    </div>
  );
}

/**
 * With an empty list there is no agent to take the example from, so a fixed name is shown.
 */
function exampleTag([first]: readonly ComplianceAgent[]): string {
  return first ? defaultTag(first) : 'Ritu';
}
