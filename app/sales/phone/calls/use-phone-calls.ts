import { useCallback, useEffect, useRef, useState } from 'react';
import { loadCallManager } from '#app/foundation/native/load-call-manager.ts';
import type { CrmMatch } from '#app/foundation/native/phone-call.ts';
import { useLoadByHand } from '#app/foundation/service/read-page.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import type { CallRow, Matches } from '#app/sales/phone/records.ts';
import { type LoadedCalls, loadPhoneCalls, loadStoredCalls, type PhonePermissions } from './load-calls.ts';
import { findMatches } from './match-service.ts';

type CallSource = {
  /** Empty until the user is known. */
  userId: string;
  /** The log of the phone in hand, rather than what the service has stored. */
  isOwnPhone: boolean;
  /** The calls of all staff, or of the one who is chosen. */
  showsAll: boolean;
  agentId: string;
};

type Loaded = LoadedCalls & {
  source: string;
  /** The numbers that the service was asked about since the load, and those that it has ever answered for. */
  asked: Set<string>;
  answered: ReadonlySet<string>;
};

/** The calls of the chosen view, and whose numbers they are. What comes late for another view is dropped. */
export function usePhoneCalls({ userId, isOwnPhone, showsAll, agentId }: CallSource) {
  const source = [isOwnPhone, showsAll, agentId, userId].join('|');
  const [loaded, setLoaded] = useState<Loaded | null>(null);
  const [isLoading, setIsLoading] = useState(true);
  const [loadProblem, setLoadProblem] = useState('');
  const { text: failed, tell, clear } = useFailure();
  const forgetError = useCallback(() => {
    setLoadProblem('');
    clear();
  }, [clear]);
  const [permissions, setPermissions] = useState<PhonePermissions | null>(null);
  const [agents, setAgents] = useState<ReadonlyMap<string, string>>(new Map());
  const lastLoad = useRef(0);
  /** What was learned of numbers while a load was on its way, which may not know it yet. */
  const learned = useRef(new Map<string, CrmMatch>());

  const load = useCallback(async () => {
    if (!userId) return;
    lastLoad.current++;
    const thisLoad = lastLoad.current;
    const isLatest = () => thisLoad === lastLoad.current;
    learned.current = new Map();
    setIsLoading(true);
    forgetError();
    const found = isOwnPhone
      ? await loadPhoneCalls(userId, (read) => isLatest() && setPermissions(read))
      : await loadStoredCalls(showsAll ? agentId : userId);
    if (!isLatest()) return;
    setIsLoading(false);
    if (typeof found === 'string') return setLoadProblem(found);
    setLoaded((before) => follow({ ...found, source }, before, learned.current));
    if (showsAll && !agentId) setAgents((before) => withAgentsOf(found.rows, before));
  }, [source, userId, isOwnPhone, showsAll, agentId, forgetError]);

  /** A sync can end in another view than the one it was started from. */
  const newestLoad = useRef(load);
  useEffect(() => {
    newestLoad.current = load;
    return () => {
      lastLoad.current++;
    };
  }, [load]);
  useLoadByHand(load, source);
  const reload = useCallback(() => newestLoad.current(), []);

  useEffect(() => {
    if (!isOwnPhone) return;
    // Back from the phone's settings.
    const readAgain = async () => {
      const deleteRecordings = (await (await loadCallManager())?.callRecordings.deletePermission()) ?? null;
      setPermissions((before) => before && { ...before, deleteRecordings });
    };
    document.addEventListener('resume', readAgain);
    return () => document.removeEventListener('resume', readAgain);
  }, [isOwnPhone]);

  const learn = useCallback((found: Matches) => {
    for (const [phone, match] of found) learned.current.set(phone, match);
    setLoaded((before) => before && { ...before, matches: new Map([...before.matches, ...found]) });
  }, []);
  const lookUp = useCallback(
    async (phone: string): Promise<CrmMatch | undefined> => {
      const found = (await findMatches([phone])) ?? NO_MATCHES;
      learn(found);
      return found.get(phone);
    },
    [learn],
  );

  /** For numbers that come into sight; each is asked for once after a load. */
  const lookUpShown = useCallback(
    async (phones: readonly string[]) => {
      if (!loaded) return;
      const { asked } = loaded;
      const open = phones.filter((phone) => phone.length === 10 && !asked.has(phone));
      if (open.length === 0) return;
      for (const phone of open) asked.add(phone);
      const found = await findMatches(open);
      setLoaded((before) => {
        if (before?.asked !== asked) return before;
        const others = [...before.matches].filter(([phone]) => !found || !open.includes(phone));
        const matches = new Map([...others, ...(found ?? []), ...learned.current]);
        return { ...before, matches, answered: new Set([...before.answered, ...open]) };
      });
    },
    [loaded],
  );

  const shown = loaded?.source === source ? loaded : null;
  return {
    rows: shown?.rows ?? NO_ROWS,
    matches: shown?.matches ?? NO_MATCHES,
    contacts: shown?.contacts ?? NO_ROWS,
    /** Whether it is known if the number is in the CRM. */
    isLookedUp: (phone: string) =>
      phone.length !== 10 || Boolean(shown?.matches.has(phone) || shown?.answered.has(phone)),
    agents,
    /** There is something to show, perhaps an earlier load's. */
    isLoaded: shown !== null,
    isLoading,
    error: failed || loadProblem,
    forgetError,
    /** Tells what went wrong with a press, beside the number that it was about. */
    fail: tell,
    /** Null until they are read. */
    permissions,
    setPermissions,
    /** Asks the phone's user, and goes on with what is allowed. */
    allowContacts: async () => {
      if (await (await loadCallManager())?.phoneContacts.requestPermission()) await reload();
    },
    reload,
    learn,
    lookUp,
    lookUpShown,
    forgetRecording: (serverId: string) => {
      const withoutIt = (row: CallRow) => (row.serverId === serverId ? { ...row, hasRecording: false } : row);
      setLoaded((before) => before && { ...before, rows: before.rows.map(withoutIt) });
    },
  };
}

export type PhoneCalls = ReturnType<typeof usePhoneCalls>;

const NO_ROWS: readonly never[] = [];
const NO_MATCHES: Matches = new Map();

/** What a load has found. Of numbers that it didn't ask about, an earlier answer stands until they are asked about anew. */
function follow(found: LoadedCalls & { source: string }, before: Loaded | null, learned: Matches): Loaded {
  const earlier = before?.source === found.source ? before : null;
  const phones = new Set(found.rows.map(({ phone }) => phone));
  const others = [...(earlier?.matches ?? [])].filter(([phone]) => !phones.has(phone));
  return {
    ...found,
    matches: new Map([...others, ...found.matches, ...learned]),
    asked: phones,
    answered: new Set([...(earlier?.answered ?? []), ...phones]),
  };
}

/** Who was seen once stays. */
function withAgentsOf(rows: readonly CallRow[], before: ReadonlyMap<string, string>): ReadonlyMap<string, string> {
  const agents = new Map(before);
  for (const { agentId, agentName } of rows) if (agentId) agents.set(agentId, agentName ?? '');
  return new Map([...agents].sort(([, one], [, other]) => one.localeCompare(other)));
}
