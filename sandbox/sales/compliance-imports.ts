/*
 * Keeps the phone statements, agent tags and contact imports that the cross-check works with. A
 * statement gets its agent from the number in its file name or, failing that, from a later
 * assignment, and both ways go through takeCalls for the counts. Contacts run through
 * contactsReader, which matches their tags to agents and writes into the business's
 * importedContacts. Tags set through the agent route decide that matching, so they should be set
 * before a file is imported.
 */
import { readText } from '#app/foundation/service/read-fields.ts';
import { readCsvRecords } from '#app/foundation/text/csv.ts';
import { addDays, indiaToday } from '#app/foundation/text/dates.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import type {
  CallLogImport,
  ComplianceAgent,
  ContactsAnswer,
  ContactsImport,
  StatementAnswer,
} from '#app/sales/call-compliance/records.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { type Call, type Family, Refusal, type Store } from '#sandbox/service.ts';
import { type SampleUser, sampleUser, sampleUsers } from '#sandbox/users.ts';

/**
 * Every statement counts as this many calls, so rows imported and duplicates skipped add up to it.
 */
const CALLS_OF_A_STATEMENT = 42;

/**
 * Holds the agent's id alone. The agent is looked up when the list is read, so a tag changed later
 * shows there too.
 */
type StoredStatement = Omit<CallLogImport, 'agent'> & { agentId: string | null };

/**
 * The tags map has to be changed in place: contactsReader takes a reference to it once and would
 * go on reading the old one if it were replaced.
 */
export const sampleImports = () => ({
  /** By agent. */
  tags: new Map<string, string>(),
  statements: [
    statementOf('statement-1', 'ritu-last-month.pdf', '9819000003', sampleUser('ritu').id),
    statementOf('statement-2', 'unknown-sim.pdf', '9811122233', null),
  ],
  contacts: [] as ContactsImport[],
});

/** Phone statements and the WhatsApp provider's contacts, which administrators feed to the cross-check. */
export const complianceImports: Family = (on, store) => {
  const users = store.use(sampleUsers);
  const imports = store.use(sampleImports);
  const takeContacts = contactsReader(store);
  const forAdmins = { roles: ['ADMIN'] };

  // Built anew on each call, because the tags can change between requests.
  const agents = (): ComplianceAgent[] =>
    users
      .filter(({ role }) => role === 'SALES_AGENT')
      .map(({ id, fullName, role, phone }) => ({
        id,
        fullName,
        role,
        phone,
        aisensyTag: imports.tags.get(id) ?? null,
      }));
  const agentById = (id: string | null | undefined) => agents().find((agent) => agent.id === id);
  const findStatement = ({ params }: Call) => {
    const statement = imports.statements.find(({ id }) => id === params.id);
    if (!statement) throw new Refusal(404, 'This import no longer exists.');
    return statement;
  };
  /** Of one agent and one month the calls are held once. */
  const takeCalls = (statement: StoredStatement, agentId: string): number => {
    // A second statement of the same agent and period brings nothing new: it gets 0 rows and 42
    // skipped duplicates. The first one gets 42 rows and 0 duplicates. Other statements are
    // compared by agentId, so those still without an agent don't count.
    const isKnown = imports.statements.some(
      (other) => other !== statement && other.agentId === agentId && other.periodStart === statement.periodStart,
    );
    statement.agentId = agentId;
    statement.rowsImported = isKnown ? 0 : CALLS_OF_A_STATEMENT;
    statement._count = { records: statement.rowsImported };
    return CALLS_OF_A_STATEMENT - statement.rowsImported;
  };

  on('GET', '/call-compliance/agents', agents, forAdmins);

  on(
    'PUT',
    '/call-compliance/agents/:id/tag',
    ({ params, body }) => {
      const agent = agentById(params.id);
      if (!agent) throw new Refusal(404, 'This agent no longer exists.');
      imports.tags.set(agent.id, readText(body?.aisensyTag).trim());
      // Looked up again, since the agent found above was built before the tag was set.
      return agentById(agent.id);
    },
    forAdmins,
  );

  on(
    'GET',
    '/call-compliance/call-logs/imports',
    () =>
      imports.statements.map(
        ({ agentId, ...statement }): CallLogImport => ({
          ...statement,
          agent: agentById(agentId) ?? null,
        }),
      ),
    forAdmins,
  );

  // Nothing here reads a PDF: the number on the bill is the one in its file name.
  on(
    'POST',
    '/call-compliance/call-logs/import',
    ({ form, user }): StatementAnswer => {
      const { name } = uploadedFile(form, '.pdf');
      // Takes the first ten digits in a row, so "bill-9811122233.pdf" gives 9811122233. A name
      // without such a run gives null.
      const number = /\d{10}/.exec(name)?.[0] ?? null;
      const statement = statementOf(`statement-${crypto.randomUUID()}`, name, number, null, user);
      // Stored before the agent is known, so that a statement without a match stays in the list
      // and can be assigned later.
      imports.statements.unshift(statement);
      const agent = agents().find(({ phone }) => phone === number);
      const found = { fileName: name, ownerNumber: number, rowsFound: CALLS_OF_A_STATEMENT };
      // The desk has to ask for the agent now. Until then the statement keeps 0 imported rows.
      if (!agent) return { ...found, needsAgentAssignment: true };
      const duplicatesSkipped = takeCalls(statement, agent.id);
      return { ...found, agent, duplicatesSkipped, rowsImported: statement.rowsImported };
    },
    forAdmins,
  );

  on(
    'PUT',
    '/call-compliance/call-logs/imports/:id/assign',
    (call): StatementAnswer => {
      const statement = findStatement(call);
      const agent = agentById(call.body?.agentId);
      if (!agent) throw new Refusal(400, 'This agent no longer exists.');
      // An agent is given once. A second assignment would count the rows again for somebody else.
      if (statement.agentId) throw new Refusal(409, 'This statement already has its agent.');
      const duplicatesSkipped = takeCalls(statement, agent.id);
      return { agent, duplicatesSkipped, rowsImported: statement.rowsImported };
    },
    forAdmins,
  );

  on(
    'DELETE',
    '/call-compliance/call-logs/imports/:id',
    (call) => {
      // findStatement throws for an unknown id before indexOf runs. Otherwise splice would get -1
      // and remove the last statement.
      imports.statements.splice(imports.statements.indexOf(findStatement(call)), 1);
      return { deleted: true };
    },
    forAdmins,
  );

  on('GET', '/call-compliance/contacts/imports', () => imports.contacts, forAdmins);

  on(
    'POST',
    '/call-compliance/contacts/import',
    async ({ form, user }): Promise<ContactsAnswer> => {
      const file = uploadedFile(form, '.csv');
      // The contacts are taken over before the import is listed, so a file that fails while being
      // read leaves no entry.
      const { rowsFound, created, updated, unmatchedTags } = takeContacts(await file.text());
      imports.contacts.unshift({
        id: `contacts-${crypto.randomUUID()}`,
        fileName: file.name,
        createdAt: new Date().toISOString(),
        importedBy: { fullName: user.fullName },
        rowsFound,
        rowsImported: created,
        rowsUpdated: updated,
      });
      return { rowsFound, created, updated, unmatchedTags };
    },
    forAdmins,
  );
};

/** Takes over the contacts of the WhatsApp provider's export. Their tags tell whose they are. */
export function contactsReader(store: Store) {
  const users = store.use(sampleUsers);
  const business = store.use(sampleBusiness);
  const { tags } = store.use(sampleImports);
  // A tag has to equal the agent's own tag exactly, including upper and lower case. Without one,
  // or with an empty one, the first name stands in: "Asha" for "Asha Menon". Once a tag is set,
  // the first name no longer matches.
  const agentOf = (tag: string) =>
    users.find(({ id, role, fullName }) => role === 'SALES_AGENT' && tag === (tags.get(id) || fullName.split(' ')[0]));

  return (csv: string) => {
    // Rows without a ten-digit phone are dropped here and so are missing from rowsFound as well.
    const rows = readCsvRecords(csv).filter((row) => lastTenDigits(row.Phone).length === 10);
    const unmatchedTags = new Set<string>();
    const counts = { created: 0, dated: 0 };
    for (const { Name = '', Phone = '', Tags = '', 'Created On': createdOn = '' } of rows) {
      const tag = Tags.trim();
      const agent = tag ? agentOf(tag) : undefined;
      // A row without a tag is no mismatch. Either way the contact is kept, with no agent.
      if (tag && !agent) unmatchedTags.add(tag);
      // The check has to come first, because toISOString throws on an invalid date.
      const createdOnAt = Number.isNaN(Date.parse(createdOn)) ? null : new Date(createdOn).toISOString();
      if (createdOnAt) counts.dated++;
      // The date is left out when it can't be read, so a known contact keeps the one it had. The
      // other fields are overwritten, even with null.
      const given = {
        name: Name,
        agentId: agent?.id ?? null,
        tagRaw: tag || null,
        ...(createdOnAt && { createdOnAt }),
      };
      // Searched for each row in the growing list, so a phone that comes twice in one file is
      // created once and then updated. Three rows with two different new phones give 2 created and
      // 1 updated.
      const known = business.importedContacts.find(({ phone }) => lastTenDigits(phone) === lastTenDigits(Phone));
      if (known) {
        // Status, follow-up and id are not among the given fields and survive a new import.
        Object.assign(known, given);
        continue;
      }
      counts.created++;
      // The empty date stands before the given fields so that a date from the row replaces it.
      business.importedContacts.push({
        createdOnAt: null,
        ...given,
        id: `contact-${crypto.randomUUID()}`,
        phone: lastTenDigits(Phone),
        lastActiveAt: null,
        status: 'NEW',
        followUpAt: null,
      });
    }
    return {
      ...counts,
      rowsFound: rows.length,
      updated: rows.length - counts.created,
      unmatchedTags: [...unmatchedTags],
    };
  };
}

export function uploadedFile(form: FormData | null, ending: string): File {
  const file = form?.get('file');
  // Refuses a missing form, a missing file, a text field in its place and a wrong ending. The type
  // is judged by the name alone, in upper or lower case.
  if (!(file instanceof File) || !file.name.toLowerCase().endsWith(ending)) {
    throw new Refusal(400, `Choose a ${ending} file.`);
  }
  return file;
}

/** Of the month before this one. */
function statementOf(
  id: string,
  fileName: string,
  ownerNumber: string | null,
  agentId: string | null,
  { fullName }: Pick<SampleUser, 'fullName'> = { fullName: 'Asha Menon' },
): StoredStatement {
  // The day before the first of this month: on 2025-03-14 that is 2025-02-28, and the period
  // starts on 2025-02-01.
  const periodEnd = addDays(`${indiaToday().slice(0, 7)}-01`, -1);
  const rowsImported = agentId ? CALLS_OF_A_STATEMENT : 0;
  return {
    id,
    fileName,
    ownerNumber,
    agentId,
    periodStart: `${periodEnd.slice(0, 7)}-01`,
    periodEnd,
    rowsImported,
    _count: { records: rowsImported },
    importedBy: { fullName },
  };
}
