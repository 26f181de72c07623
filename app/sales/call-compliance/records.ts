import { readPlain, readText } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';

/** Whom statements and contacts can belong to. */
export type ComplianceAgent = {
  id: string;
  fullName: string;
  role: string;
  phone?: string | null;
  /** The tag of the agent's contacts at the WhatsApp provider; without one it is the first name. */
  aisensyTag?: string | null;
};

/** A phone statement, as it was read. */
export type CallLogImport = {
  id: string;
  fileName: string;
  /** The phone number on the statement. */
  ownerNumber?: string | null;
  /** Null while nobody has the statement. */
  agent: { fullName: string } | null;
  periodStart?: string | null;
  periodEnd?: string | null;
  rowsImported: number;
  /** The calls that are now held for it. */
  _count?: { records: number };
  importedBy?: { fullName: string } | null;
};

export type ContactsImport = {
  id: string;
  fileName: string;
  createdAt: string;
  importedBy?: { fullName: string } | null;
  rowsFound: number;
  /** Those that are new. */
  rowsImported: number;
  rowsUpdated: number;
};

export function readAgents(agents: readonly ComplianceAgent[]): ComplianceAgent[] {
  return asList(agents).map((agent) => ({ ...readPlain(agent), fullName: readText(agent.fullName) }));
}

export function readCallLogImports(imports: readonly CallLogImport[]): CallLogImport[] {
  return asList(imports).map((entry) =>
    readPlain(entry, { agent: readPlain, importedBy: readPlain, _count: readPlain }),
  );
}

export function readContactsImports(imports: readonly ContactsImport[]): ContactsImport[] {
  return asList(imports).map((entry) => readPlain(entry, { importedBy: readPlain }));
}

/** What the service says of a statement that it has read. */
export type StatementAnswer = {
  needsAgentAssignment?: boolean;
  rowsFound?: number;
  fileName?: string;
  ownerNumber?: string | null;
  rowsImported?: number;
  duplicatesSkipped?: number;
  agent?: { fullName?: string } | null;
};

export type ContactsAnswer = { rowsFound?: number; created?: number; updated?: number; unmatchedTags?: string[] };
