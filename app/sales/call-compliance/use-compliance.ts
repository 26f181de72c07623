import { useState } from 'react';
import { type Answer, type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { type LoadError, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useTogether } from '#app/foundation/service/use-together.ts';
import { askQuestion } from '#app/foundation/ui/message-box.ts';
import {
  type CallLogImport,
  type ComplianceAgent,
  type ContactsAnswer,
  readAgents,
  readCallLogImports,
  readContactsImports,
  type StatementAnswer,
} from './records.ts';
import { assignmentNotice, contactsNotice, statementNotice } from './texts.ts';

const STATEMENTS = '/call-compliance/call-logs/imports';

/** The imports, the agents that they belong to, and all that is done about them. */
export function useCompliance() {
  const agents = useServiceData('/call-compliance/agents', { accept: readAgents });
  const lists = useTogether({
    agents,
    statements: useServiceData(STATEMENTS, { on401: 'refuse', accept: readCallLogImports }),
    contacts: useServiceData('/call-compliance/contacts/imports', { on401: 'refuse', accept: readContactsImports }),
  });
  const [notice, setNotice] = useState<string | null>(null);
  const [problem, setProblem] = useState<string | null>(null);
  const { run, isBusy } = useBusy();

  /** The lists follow whatever may have been done; what went wrong stands until something else is. */
  const settle = async (answer: Answer<unknown>, say: (refusal: FailedAnswer) => string) => {
    setProblem(answer.ok ? null : say(answer));
    if (answer.ok || answer.status !== null || answer.isLost) await lists.reload();
  };

  const upload = <Body>(path: string, file: File, tell: (answer: Body | null) => string) =>
    run(path, async () => {
      setNotice(null);
      setProblem(null);
      const form = new FormData();
      form.append('file', file, file.name);
      const answer = await request<Body>(path, { form, on401: 'refuse' });
      if (answer.ok) setNotice(tell(answer.body));
      await settle(answer, (refusal) => failureText(refusal, 'Import failed'));
    });

  return {
    lists,
    notice,
    problem: problem ?? (lists.isReloading ? null : loadText(agents.error, lists.error)),
    isBusy,

    uploadStatement: (file: File) =>
      upload<StatementAnswer>('/call-compliance/call-logs/import', file, statementNotice),
    uploadContacts: (file: File) => upload<ContactsAnswer>('/call-compliance/contacts/import', file, contactsNotice),
    isUploadingStatement: isBusy('/call-compliance/call-logs/import'),
    isUploadingContacts: isBusy('/call-compliance/contacts/import'),

    assign: ({ id }: CallLogImport, agent: ComplianceAgent) =>
      run(id, async () => {
        const answer = await request<StatementAnswer>(`${STATEMENTS}/${encodeURIComponent(id)}/assign`, {
          method: 'PUT',
          json: { agentId: agent.id },
          on401: 'refuse',
        });
        if (answer.ok) setNotice(assignmentNotice(answer.body, agent.fullName));
        await settle(answer, own('Could not assign agent to this import'));
      }),

    remove: ({ id }: CallLogImport) =>
      run(id, async () => {
        const question = 'Delete this call-log import and its parsed calls?';
        if (!(await askQuestion(question, { yes: 'Delete', danger: true }))) return;
        const answer = await request(`${STATEMENTS}/${encodeURIComponent(id)}`, { method: 'DELETE', on401: 'refuse' });
        await settle(answer, own('Could not delete import'));
      }),

    /** True once it is saved. */
    saveTag: async ({ id }: ComplianceAgent, aisensyTag: string): Promise<boolean> => {
      const answer = await request(`/call-compliance/agents/${encodeURIComponent(id)}/tag`, {
        method: 'PUT',
        json: { aisensyTag },
        on401: 'refuse',
      });
      await settle(answer, own('Could not save tag mapping'));
      return answer.ok;
    },
  };
}

/** The page's own sentence, whatever went wrong; after a lost answer, also that it may be done. */
function own(sentence: string) {
  return (refusal: FailedAnswer) => (refusal.isLost ? failureText(refusal, sentence, sentence) : sentence);
}

function loadText(ofAgents: LoadError | null, ofAny: LoadError | null): string | null {
  if (ofAgents?.status === 403) return 'Admin access required for call-compliance management.';
  if (!ofAny) return null;
  return ofAny.status === null ? 'Network error' : 'Could not load call-compliance data';
}
