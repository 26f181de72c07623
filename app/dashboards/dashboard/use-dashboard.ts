/*
 * Starts the loads of the dashboard and hands their state to the page, together with the month
 * choices that steer two of them. Who the user is decides what is asked for: a `null` path takes
 * the place of a request that isn't meant for them. Readers bring several of the answers into
 * shape before a card sees them. When a new day begins, the page's data are read anew.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useCallback, useEffect, useState } from 'react';
import { readPlain, readPlainList } from '#app/foundation/service/read-fields.ts';
import { readPageAnew } from '#app/foundation/service/read-page.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import { OWNER_EMAIL } from '#app/foundation/settings.ts';
import { watchNewDay } from '#app/foundation/ui/forms/use-today.ts';
import { useCompliance } from './compliance/use-compliance.ts';
import { ofChoice } from './last-choice.ts';
import {
  type AgentProfitReport,
  type AgentSales,
  type CourierChargesMonth,
  type DashboardSummary,
  type MarketingRoiMonth,
  readSummary,
  type WhatsAppStatus,
} from './records.ts';

const QUIET = { on401: 'refuse' } as const;

/** What stands at its top. */
export const SUMMARY_PATH = '/dashboard/summary';

/** All that the page asks for when it opens, and again on another day. Nothing waits for anything else. */
export function useDashboard(user: StoredUser | null | undefined) {
  // To the letter, and an empty setting is nobody's address.
  const isOwner = OWNER_EMAIL !== '' && user?.email === OWNER_EMAIL;
  const [board, setBoard] = useState('');
  const [profitMonth, setProfitMonth] = useState('');

  const compliance = useCompliance(user);
  // Gives anyone but the owner `null` instead of the path. The hooks below can't be skipped with
  // an `if`, as React needs the same ones on each render.
  const owner = <Path extends string>(path: Path) => (isOwner ? path : null);
  // Without a chosen month `profitMonth &&` yields the empty string itself, and the path ends at
  // `agent-profit`. With one, `?month=` and the choice follow.
  const agentProfit = useServiceData<AgentProfitReport | null>(
    owner(`/dashboard/agent-profit${profitMonth && `?month=${profitMonth}`}`),
    { ...QUIET, keepPrevious: true, accept: readAgentProfit },
  );
  const marketing = useServiceData<{ months?: MarketingRoiMonth[] } | null, MarketingRoiMonth[]>(
    owner('/dashboard/marketing-roi'),
    { ...QUIET, accept: readMarketing },
  );
  const courier = useServiceData<CourierChargesMonth[], CourierChargesMonth[]>(
    owner('/dispatch/courier-charges/summary'),
    { ...QUIET, accept: readPlainList },
  );
  // It stands above all figures: a page that opens again begins with the alert that it had.
  const whatsApp = useServiceData<WhatsAppStatus | null>(user?.role === 'ADMIN' ? '/whatsapp/status' : null, {
    ...QUIET,
    remember: true,
    key: [user?.email],
    accept: readPlain,
  });
  const summary = useServiceData<Partial<DashboardSummary> | null, DashboardSummary | null>(
    user ? SUMMARY_PATH : null,
    { attempts: 2, accept: readSummary },
  );
  // Only a single month needs a request of its own. For `''` and `'all'` the path below is `null`.
  const isMonth = board !== '' && board !== 'all';
  // Earlier sales are kept only while a month is chosen, from one month to the next.
  const monthSales = useServiceData<AgentSales[], AgentSales[]>(
    isMonth ? `/dashboard/agent-leaderboard?month=${board}` : null,
    { ...QUIET, keepPrevious: isMonth, accept: readPlainList },
  );

  // Beside new figures those of the day before would pass for today's.
  const queryClient = useQueryClient();
  // Stays the same function as long as the client does; otherwise the effect below would end its
  // watch and start another on each render.
  const readAnew = useCallback(() => readPageAnew(queryClient), [queryClient]);
  // What `watchNewDay` returns becomes the effect's clean-up.
  useEffect(() => watchNewDay(readAnew), [readAnew]);

  return {
    isOwner,
    readAnew,
    summary,
    whatsApp,
    leaderboard: { choice: board, choose: setBoard, load: ofChoice(monthSales) },
    agentProfit: { choice: profitMonth, choose: setProfitMonth, load: ofChoice(agentProfit) },
    marketing,
    courier,
    compliance,
  };
}

/**
 * A `null` report becomes one without agents and with empty totals. The cast hides this from the
 * type, so a reader of the totals must expect missing figures.
 */
function readAgentProfit(report: AgentProfitReport | null): AgentProfitReport {
  return { agents: readPlainList(report?.agents), totals: { ...report?.totals } as AgentProfitReport['totals'] };
}

function readMarketing(body: { months?: MarketingRoiMonth[] } | null): MarketingRoiMonth[] {
  return readPlainList(body?.months);
}
