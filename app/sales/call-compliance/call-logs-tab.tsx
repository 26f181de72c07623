/*
 * Lists the imported phone statements, in cards on a phone and in a table elsewhere, beneath a
 * button for uploading a PDF. A statement with an agent shows the name; one without offers a
 * picker to assign it. The tab holds no data: statements and agents come in as props, while
 * uploading, assigning and deleting go through `compliance`, which also tells what is busy. Row
 * and card show the same facts through the same helpers, so a change to one usually belongs in the
 * other.
 */
import { FileText, Trash2 } from 'lucide-react';
import { formatNumber } from '#app/foundation/text/money.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { ImportButton } from './import-button.tsx';
import type { CallLogImport, ComplianceAgent } from './records.ts';
import { callCount, periodText } from './texts.ts';
import type { useCompliance } from './use-compliance.ts';

type CallLogsTabProps = {
  statements: CallLogImport[];
  agents: ComplianceAgent[];
  /**
   * Handed down whole, so that picker and delete button ask the same `isBusy` about a statement.
   */
  compliance: ReturnType<typeof useCompliance>;
};

type StatementProps = Pick<CallLogsTabProps, 'agents' | 'compliance'> & { statement: CallLogImport };

const NONE = 'No call-log statements uploaded yet';

/**
 * `rest` carries `agents` and `compliance` on to each row or card. The table's empty line spans 7
 * columns, the number of its headings, and has to follow when a column is added.
 */
export function CallLogsTab({ statements, ...rest }: CallLogsTabProps) {
  const { uploadStatement, isUploadingStatement } = rest.compliance;
  const isPhone = usePhoneLayout();
  return (
    <>
      <ImportButton
        label="Upload monthly statement PDF"
        accept=".pdf"
        busy={isUploadingStatement}
        onPick={uploadStatement}
      >
        One PDF per agent's phone statement. We auto-match it to the agent whose phone number is on the bill.
      </ImportButton>
      {isPhone ? (
        <ul className="flex flex-col gap-3">
          {statements.length === 0 && <li className="py-6 text-center text-slate-500">{NONE}</li>}
          {statements.map((statement) => (
            <StatementCard key={statement.id} statement={statement} {...rest} />
          ))}
        </ul>
      ) : (
        <TableBox label="Call-log statements">
          <table className="data-table">
            <thead>
              <tr>
                <th>File</th>
                <th>Statement Number</th>
                <th>Agent</th>
                <th>Period</th>
                <th className="amount">Calls</th>
                <th>Imported By</th>
                <th aria-label="Actions" />
              </tr>
            </thead>
            <tbody>
              {statements.length === 0 && (
                <tr>
                  <td colSpan={7} className="text-center text-slate-500">
                    {NONE}
                  </td>
                </tr>
              )}
              {statements.map((statement) => (
                <StatementRow key={statement.id} statement={statement} {...rest} />
              ))}
            </tbody>
          </table>
        </TableBox>
      )}
    </>
  );
}

/**
 * The picker takes the place of the agent's name until the statement has an agent. A missing
 * number shows a dash, and so does an empty one, as `||` catches the empty text too.
 */
function StatementRow({ statement, agents, compliance }: StatementProps) {
  return (
    <tr>
      <td>
        <span className="flex items-center gap-2 break-all font-medium">
          <FileText className="size-4 shrink-0 text-slate-400" aria-hidden /> {statement.fileName}
        </span>
      </td>
      <td>{statement.ownerNumber || '—'}</td>
      <td>
        {statement.agent?.fullName ?? <AgentPicker statement={statement} agents={agents} compliance={compliance} />}
      </td>
      <td>{periodText(statement)}</td>
      <td className="amount">{formatNumber(callCount(statement))}</td>
      <td>{statement.importedBy?.fullName ?? '—'}</td>
      <td className="text-right">
        <DeleteButton statement={statement} compliance={compliance} />
      </td>
    </tr>
  );
}

/**
 * Unlike the row, the card heads a statement that has no agent with "Unassigned" and puts the
 * picker further down, since the name is its heading.
 */
function StatementCard({ statement, agents, compliance }: StatementProps) {
  return (
    <li className="flex flex-col gap-2 rounded-xl border border-slate-200 bg-white p-3">
      <div className="flex items-start justify-between gap-3">
        <div>
          <p className="font-semibold">{statement.agent?.fullName ?? 'Unassigned'}</p>
          <p className="text-slate-600 text-sm">{statement.ownerNumber || '—'}</p>
        </div>
        <p className="text-right">
          <b className="block tabular-nums">{formatNumber(callCount(statement))}</b>
          <span className="text-slate-500 text-xs">calls</span>
        </p>
      </div>
      {!statement.agent && <AgentPicker statement={statement} agents={agents} compliance={compliance} />}
      <div className="flex items-end justify-between gap-3">
        <div className="min-w-0 break-words text-slate-600 text-xs">
          <p>Period: {periodText(statement)}</p>
          <p>{statement.fileName}</p>
          <p>Imported by {statement.importedBy?.fullName ?? '—'}</p>
        </div>
        <DeleteButton statement={statement} compliance={compliance} />
      </div>
    </li>
  );
}

/**
 * Keeps no choice of its own: `value` stays empty, and the picker goes away once `statement.agent`
 * comes filled through the props. It is disabled while its statement is busy, so no second choice
 * can be made meanwhile.
 */
function AgentPicker({ statement, agents, compliance }: StatementProps) {
  return (
    <MobileSelect
      sendsAtOnce
      ariaLabel={`Agent of ${statement.fileName}`}
      placeholder="Assign agent…"
      className="field-box border-amber-400 bg-amber-50"
      value=""
      disabled={compliance.isBusy(statement.id)}
      onChange={(agentId) => {
        // The options include an empty one that is there as a prompt and matches no agent, so
        // picking it assigns nothing.
        const agent = agents.find(({ id }) => id === agentId);
        if (agent) compliance.assign(statement, agent);
      }}
      options={[
        { value: '', label: 'Assign agent…' },
        ...agents.map(({ id, fullName }) => ({ value: id, label: fullName })),
      ]}
    />
  );
}

/**
 * Takes the statement's id as the busy key, as the picker does. `|| undefined` leaves `aria-busy`
 * off the button when idle, where React would otherwise write "false".
 */
function DeleteButton({ statement, compliance }: Omit<StatementProps, 'agents'>) {
  return (
    <IconButton
      label="Delete"
      aria-busy={compliance.isBusy(statement.id) || undefined}
      onClick={() => compliance.remove(statement)}
    >
      <Trash2 className="size-4" aria-hidden />
    </IconButton>
  );
}
