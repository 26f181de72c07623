/*
 * Loads the agents, the statements and the contact imports, and offers the actions that change
 * them. An upload goes through sendFileOnce, a decision about a statement through decideRow and a
 * tag through sendValue; each gets ways to read the current list, so that it can be compared with
 * what was meant. Success ends up in notice, and a refusal in failure, which the page reads as
 * problem. Uploads and tags finish in settle, which reloads the lists; assigning and deleting
 * reload through the decided object instead.
 */
import { useState } from 'react';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { type Answer, type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { type FileFacts, sendFileOnce } from '#app/foundation/service/send-file-once.ts';
import { inList, readIds } from '#app/foundation/service/send-once.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { type LoadError, type ServiceLoad, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useTogether } from '#app/foundation/service/use-together.ts';
import { useTries } from '#app/foundation/service/use-tries.ts';
import { decideRow } from '#app/foundation/ui/forms/decide-row.ts';
import { sendValue } from '#app/foundation/ui/forms/send-value.ts';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import {
  type CallLogImport,
  type ComplianceAgent,
  type ContactsAnswer,
  readAgents,
  readCallLogImports,
  readContactsImports,
  type StatementAnswer,
} from './records.ts';
import { assignmentNotice, contactsNotice, statementNotice, tagOf } from './texts.ts';

const AGENTS = '/call-compliance/agents';
const STATEMENTS = '/call-compliance/call-logs/imports';

/** The imports, the agents that they belong to, and all that is done about them. */
export function useCompliance() {
  // This list's error is also read by itself further down, where a 403 gets its own sentence.
  const agents = useServiceData(AGENTS, { accept: readAgents });
  const statements = useServiceData(STATEMENTS, { on401: 'refuse', accept: readCallLogImports });
  const contacts = useServiceData('/call-compliance/contacts/imports', {
    on401: 'refuse',
    accept: readContactsImports,
  });
  // Joined so that one reload renews all three. A single action can touch several of them:
  // assigning a statement, for example, changes its agent and the calls held for it.
  const lists = useTogether({ agents, statements, contacts });
  const [notice, setNotice] = useState<string | null>(null);
  const failure = useFailure();
  // Runs are kept apart by key: an upload by its path, a decision by the statement's id. isBusy
  // has to be asked with the same key.
  const { run, isBusy } = useLongRuns('call compliance');
  const tries = useTries();

  /** The lists follow whatever may have been done; what went wrong stands until something else is. */
  const settle = async (answer: { ok: true } | FailedAnswer, say: (refusal: FailedAnswer) => string, what: string) => {
    // Cleared before the new failure is told, so a success also removes the old text.
    failure.clear();
    if (!answer.ok) failure.tell(what, say(answer));
    // Reloads after a success, after any answer that carries a status, and after a lost answer,
    // which may have been carried out. A failure with no status that isn't lost leaves the lists
    // as they are.
    if (answer.ok || answer.status !== null || answer.isLost) await lists.reload();
  };

  // Shared by both uploads; they differ in the path, the list to look in and the sentence for a
  // success. The path also serves as the key for the run and for sendFileOnce, so a statement and
  // a contacts file don't count as the same upload.
  const upload = <Body>(path: string, file: File, imports: Imports, tell: (answer: Body | null) => string) =>
    run(path, async () => {
      // Both messages go before anything is sent, so the result of an earlier file doesn't stand
      // beside a new one.
      setNotice(null);
      failure.clear();
      const form = new FormData();
      form.append('file', file, file.name);
      // What sendFileOnce needs to recognise this file among the imports: the ids known
      // beforehand, a fresh read of the list, and a match by file name. The ids matter because the
      // same name may already stand there from an earlier import.
      const evidence = inList<FileFacts, Import>({
        readKnown: () => readIds(imports.reloadIfOld),
        read: imports.reload,
        idOf: ({ id }) => id,
        isSent: ({ fileName }, { name }) => fileName === name,
      });
      // The request is passed as a function, so sendFileOnce decides when it goes out.
      const answer = await sendFileOnce(tries, path, file, evidence, () =>
        request<Body>(path, { form, on401: 'refuse' }),
      );
      // Set before settle, so the notice doesn't wait for the lists to reload.
      if (answer.ok) setNotice(tell(answer.body));
      await settle(answer, (refusal) => failureText(refusal, 'Import failed'), file.name);
    });

  /** A statement is decided about as it stands on the screen, and stays there. */
  const decided = {
    reloadIfOld: statements.reloadIfOld,
    // Renews all three lists but reports no success and no rows, so decideRow gets no newer
    // version of the statement from here.
    reload: async () => {
      await lists.reload();
      return { isSuccess: false };
    },
  };
  // Reads the list anew instead of using the one on the screen. The result is undefined when the
  // statement is gone or the read brought no data.
  const find = async (id: string) => (await statements.reload()).data?.find((statement) => statement.id === id);
  // Without an answer, nothing was settled and an earlier failure text stays. With one, the old
  // text goes first and a refusal is told under the file name.
  const say = ({ fileName }: CallLogImport, answer: Answer<unknown> | null, sentence: string) => {
    if (answer) failure.clear();
    if (answer?.ok === false) failure.tell(fileName, own(sentence)(answer));
  };

  // In problem, the text of a failed action comes before a load error, which shows once no such
  // text is left.
  return {
    lists,
    notice,
    problem: failure.text || loadText(agents.error, lists.error),
    isBusy,

    uploadStatement: (file: File) =>
      upload<StatementAnswer>('/call-compliance/call-logs/import', file, statements, statementNotice),
    uploadContacts: (file: File) =>
      upload<ContactsAnswer>('/call-compliance/contacts/import', file, contacts, contactsNotice),
    isUploadingStatement: isBusy('/call-compliance/call-logs/import'),
    isUploadingContacts: isBusy('/call-compliance/contacts/import'),

    // Runs under the statement's id, so different statements can be worked on independently. The
    // notice is set just for a successful answer, and a refusal goes through say.
    assign: (statement: CallLogImport, agent: ComplianceAgent) =>
      run(statement.id, async () => {
        const { id } = statement;
        const { answer } = await decideRow(statement, decided, {
          title: statement.fileName,
          restsOn,
          send: () =>
            request<StatementAnswer | null>(`${STATEMENTS}/${encodeURIComponent(id)}/assign`, {
              method: 'PUT',
              json: { agentId: agent.id },
              on401: 'refuse',
              // Answers whether the assignment already took effect, from a fresh read. It compares
              // names because a statement carries its agent's fullName and no id.
              wasDone: async () => (await find(id))?.agent?.fullName === agent.fullName,
            }),
          refused: () => '',
        });
        if (answer?.ok) setNotice(assignmentNotice(answer.body, agent.fullName));
        say(statement, answer, 'Could not assign agent to this import');
      }),

    remove: (statement: CallLogImport) =>
      run(statement.id, async () => {
        const { id } = statement;
        const question = 'Delete this call-log import and its parsed calls?';
        // Asked inside the run and before decideRow, so a "no" ends the run with nothing sent and
        // the messages untouched.
        if (!(await askQuestion(question, { yes: 'Delete', danger: true }))) return;
        const { answer } = await decideRow(statement, decided, {
          title: statement.fileName,
          restsOn,
          send: () =>
            request(`${STATEMENTS}/${encodeURIComponent(id)}`, {
              method: 'DELETE',
              on401: 'refuse',
              // For a deletion the proof is the id's absence, which hasGone looks for in a freshly
              // read list.
              wasDone: async () => hasGone(await statements.reload(), id),
            }),
          refused: () => '',
        });
        say(statement, answer, 'Could not delete import');
      }),

    /** True once nothing typed is left to save. `before` is what the agent had when the typing began. */
    saveTag: async ({ id, fullName }: ComplianceAgent, before: string, tag: string): Promise<boolean> => {
      // Nothing was changed, so nothing is sent. The lists are still reloaded, which brings in a
      // tag that someone else may have set meanwhile.
      if (tag === before) {
        await lists.reload();
        return true;
      }
      // sendValue gets the tag seen when typing began, the typed one and a way to look up the
      // current one, so a tag changed by a colleague in between can be noticed.
      const answer = await sendValue({
        load: { reload: agents.reload },
        // An agent who is no longer listed gives undefined, while one without a tag gives an empty
        // string, so the two cases stay apart.
        find: (latest) => {
          const agent = latest.find((other) => other.id === id);
          return agent && tagOf(agent);
        },
        seen: [before],
        own: tag,
        what: `the tag of ${fullName}`,
        // The options come last in the spread, so what sendValue passes wins over the fields above
        // it.
        send: (options) =>
          sendChoice(`${AGENTS}/${encodeURIComponent(id)}/tag`, {
            method: 'PUT',
            json: { aisensyTag: tag },
            on401: 'refuse',
            ...options,
          }),
      });
      // Where it isn't sent, the colleague's stands there.
      await settle(answer ?? { ok: true }, own('Could not save tag mapping'), fullName);
      // False just for a refused save. A missing answer counts as finished too, as settle treated
      // it above.
      return answer?.ok !== false;
    },
  };
}

/**
 * The two fields that statements and contact imports have in common, which is what lets one upload
 * function look through either list.
 */
type Import = { id: string; fileName: string };
type Imports = Pick<ServiceLoad<Import[]>, 'reload' | 'reloadIfOld'>;

/**
 * Reduces a statement to its agent's name, the one fact that a decision about it is said to rest
 * on. Row counts and dates aren't part of it.
 */
const restsOn = ({ agent }: CallLogImport) => ({ agent: agent?.fullName });

/** The page's own sentence, whatever went wrong; after a lost answer, also that it may be done. */
function own(sentence: string) {
  // The refusal's own message is emptied, so the given sentence is shown in its place.
  return (refusal: FailedAnswer) => failureText({ ...refusal, message: '' }, sentence, sentence);
}

/**
 * The agents' 403 is checked first, as it has a sentence of its own. Otherwise a null status means
 * that no response came, and any other status, such as 500, gets the general sentence.
 */
function loadText(ofAgents: LoadError | null, ofAny: LoadError | null): string | null {
  if (ofAgents?.status === 403) return 'Admin access required for call-compliance management.';
  if (!ofAny) return null;
  return ofAny.status === null ? 'Network error' : 'Could not load call-compliance data';
}
