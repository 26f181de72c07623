/*
 * Puts the three parts of call compliance, which are statements, contacts and agent tags, under
 * tabs in the dashboard frame. One call of useCompliance feeds them, so they share its lists, its
 * messages and its busy state, and these outlive a change of tab. Until the lists are there the
 * page shows a loading sign or a retry notice in place of the tabs. After that, news and problems
 * appear above the tabs, whichever is open.
 */
import { CircleCheck, Phone, Tag, Users } from 'lucide-react';
import { useState } from 'react';
import { ErrorBox } from '#app/foundation/ui/error-box.tsx';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { AgentTagsTab } from './agent-tags-tab.tsx';
import { CallLogsTab } from './call-logs-tab.tsx';
import { ContactsTab } from './contacts-tab.tsx';
import { useCompliance } from './use-compliance.ts';

/**
 * "as const" keeps the ids as literal types, so the open tab can be typed as one of these three
 * and a misspelt id fails to compile.
 */
const COMPLIANCE_TABS = [
  { id: 'call-logs', label: 'Call Log Imports', Glyph: Phone },
  { id: 'contacts', label: 'AiSensy Contacts', Glyph: Users },
  { id: 'agents', label: 'Agent Tag Mapping', Glyph: Tag },
] as const;

/**
 * Built once at module level, since the labels depend on nothing that changes between renders.
 */
const TABS = COMPLIANCE_TABS.map(({ id, label, Glyph }) => ({
  id,
  label: (
    <span className="inline-flex items-center gap-1.5">
      <Glyph className="size-4" aria-hidden /> {label}
    </span>
  ),
}));

export default function CallCompliancePage() {
  return (
    <DashboardShell>
      <CallCompliance />
    </DashboardShell>
  );
}

function CallCompliance() {
  const compliance = useCompliance();
  const { lists, notice, problem } = compliance;
  const [tab, setTab] = useState<(typeof TABS)[number]['id']>('call-logs');

  // Loading shows just while there is neither data nor a problem. A failed first load has a
  // problem and goes on to the retry notice.
  if (!lists.data && !problem) return <Loading />;
  // With agents on the screen, a problem leaves the tabs standing and goes into the ErrorBox
  // below. Without data or without agents it takes the whole page. After a 403 there is no
  // onRetry, because asking again wouldn't change the user's rights.
  if (!lists.data || (problem && lists.data.agents.length === 0)) {
    return (
      <div className="p-4 phone:p-3">
        <RetryNotice busy={lists.isReloading} onRetry={lists.error?.status === 403 ? undefined : lists.reload}>
          {problem}
        </RetryNotice>
      </div>
    );
  }
  // The first two tabs are mounted just while they are open. The agents tab is rendered through
  // KeptTab whichever tab is active, and is told whether it is open.
  const { agents, statements, contacts } = lists.data;
  return (
    <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
      <header>
        <h1 className="font-semibold text-xl">Call Compliance</h1>
        <p className="text-slate-500 phone:text-xs">Monthly call-log + AiSensy tag cross-check</p>
      </header>
      {notice && (
        <Notice tone="news" Glyph={CircleCheck}>
          {notice}
        </Notice>
      )}
      <ErrorBox>{problem ?? ''}</ErrorBox>
      <Tabs label="Call compliance" tabs={TABS} active={tab} onChange={setTab} phoneColumns>
        {tab === 'call-logs' && <CallLogsTab statements={statements} agents={agents} compliance={compliance} />}
        {tab === 'contacts' && <ContactsTab imports={contacts} compliance={compliance} />}
        <KeptTab isOpen={tab === 'agents'}>
          <AgentTagsTab agents={agents} onSave={compliance.saveTag} />
        </KeptTab>
      </Tabs>
    </div>
  );
}
