/*
 * Puts the lead manager together: the hooks in `LeadManager` hold filters, lists, the open lead,
 * calls and the dialer, and the chosen view draws from them. Most hooks take what earlier ones
 * returned, so their order matters. Changes go back the same way, with lead actions given the
 * lists, the open lead and the contacts' `showStatus`. After a logged call either the dialer goes
 * on or the lists are read again.
 */
import { useState } from 'react';
import { useNavigate } from 'react-router';
import { AgentCallStats } from '#app/business/calls/agent-call-stats.tsx';
import type { LeadContact } from '#app/business/leads/leads.ts';
import { tellLoggedCalls } from '#app/foundation/native/use-call-count-refresh.ts';
import { useIsNativeApp } from '#app/foundation/native/use-is-native-app.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import type { Adding } from './adding/adding-dialogs.tsx';
import type { Grouping } from './board/columns.ts';
import { CallingOverlay } from './calling/calling-overlay.tsx';
import { useLeadCalls } from './calling/use-lead-calls.ts';
import { LeadFilterBar } from './filter-bar.tsx';
import { LeadFigures } from './lead-figures.tsx';
import { LeadHeader } from './lead-header.tsx';
import { LeadList } from './list/lead-list.tsx';
import { useSelection } from './list/use-selection.ts';
import { useNotContacted } from './not-contacted/use-not-contacted.ts';
import { usePowerDialer } from './power-dialer/use-power-dialer.ts';
import { ReloadingView } from './reloading-view.tsx';
import { useLeadActions } from './use-lead-actions.ts';
import { LEADS_PATH, useLeadFilters } from './use-lead-filters.ts';
import { useLeadLists } from './use-lead-lists.ts';
import { useOpenLead } from './use-open-lead.ts';
import { type LeadView, useLeadView, viewTabs } from './views.tsx';

/**
 * These come by dynamic import, which keeps their code apart from the page's own. `LeadList` is
 * imported directly.
 */
const LeadBoard = late(async () => (await import('./board/lead-board.tsx')).LeadBoard);
const FollowUps = late(async () => (await import('./follow-ups/follow-ups.tsx')).FollowUps);
const NotContactedTab = late(async () => (await import('./not-contacted/not-contacted-tab.tsx')).NotContactedTab);
const PowerDialer = late(async () => (await import('./power-dialer/power-dialer.tsx')).PowerDialer);
/**
 * `closeOf` works out from the props how to close what is open, and gives something falsy when
 * nothing is being added.
 */
const AddingDialogs = late(async () => (await import('./adding/adding-dialogs.tsx')).AddingDialogs, {
  closeOf: ({ open, onClose }) => open && onClose,
});
const LeadDialogs = late(async () => (await import('./lead-dialogs.tsx')).LeadDialogs, {
  // An open lead comes before the sheet for logging a call. `??` moves on to the sheet when the
  // lead is null or undefined.
  closeOf: ({ openLead, calls }) => (openLead.lead && openLead.close) ?? (calls.toLog && calls.closeSheet),
});

export const handle = { firstPath: LEADS_PATH };

export default function LeadManagerPage() {
  return (
    <DashboardShell>
      <LeadManager />
    </DashboardShell>
  );
}

/** A part of its own, so that the frame isn't drawn again with each key in the search. */
function LeadManager() {
  const [view, setView] = useLeadView();
  const [grouping, setGrouping] = useListView<Grouping>('columns', 'status');
  const [adding, setAdding] = useState<Adding>(null);
  const filters = useLeadFilters();
  // Called here and not in the tab, so that the filters and the count on the tab remain while
  // another view is open. The flag keeps it from reading until its own view is shown.
  const contacts = useNotContacted(view === 'notcontacted');
  // `follow` reads the contacts again while their view is open and otherwise does nothing.
  const lists = useLeadLists(filters.path, contacts.follow);
  const openLead = useOpenLead(lists.reload);
  const { actions, workOf } = useLeadActions(lists, openLead, contacts.showStatus);
  // For calls that failed, and for logged ones that the dialer doesn't carry on from.
  const readAnew = ({ id }: LeadContact) => {
    lists.reload();
    openLead.follow(id);
  };
  // `dialer` is declared further down, because it needs `calls`. `onLogged` must therefore not run
  // before this render gets there, or reading `dialer` would throw. `goOn` stands first in the
  // condition so that the dialer is told of the call whichever view is open.
  const calls = useLeadCalls({
    onLogged: (lead) => {
      // The list is read anew when the dialer is left for it.
      if (dialer.goOn(lead) && view === 'dialer') openLead.follow(lead.id);
      else readAnew(lead);
    },
    onFailed: readAnew,
  });
  const dialer = usePowerDialer(calls);
  // Calls logged in the dialer view can leave the lists unread, so leaving it makes up for that. A
  // change of view that used `setView` directly would show old rows.
  const goTo = (next: LeadView) => {
    if (view === 'dialer' && next !== 'dialer') lists.reload();
    setView(next);
  };
  // The dialer can be running while another view is open. Then it stops and that view stays.
  const stopDialer = () => {
    dialer.stop();
    if (view === 'dialer') goTo('list');
  };
  const leads = lists.listed ?? NONE;
  const selection = useSelection(leads);
  const navigate = useNavigate();
  const isNative = useIsNativeApp();
  const shared = { actions, calls: calls.actions };
  // `view` is the path whose leads are shown here, not the open tab.
  const found = { ...shared, leads, view: lists.shownPath, workOf };

  // `inert` takes clicks and focus from the page while a call is pending. The overlay and the
  // dialogs stand outside that `div`, so it doesn't reach them.
  return (
    <>
      <div inert={calls.pending !== null} className="flex flex-col gap-3 p-3">
        <LeadHeader
          onImport={() => setAdding('file')}
          onDial={() => {
            // The native app has a route of its own for dialing, so the dialer of this page must
            // not start as well.
            if (isNative) return navigate('/dialer');
            goTo('dialer');
            dialer.start();
          }}
          onAdd={() => setAdding('one')}
        />
        <LeadFigures stats={lists.stats} />
        <AgentCallStats />
        <LeadFilterBar filters={filters} />
        <Tabs
          label="Views"
          tabs={viewTabs(view, lists.followUps.data?.length ?? 0, contacts.loaded?.length ?? 0)}
          active={view}
          onChange={goTo}
          phoneColumns
        >
          <ReloadingView lists={lists}>
            {/* However little is found, the search box stays at the upper edge of a phone. */}
            <div className={classNames('flex min-w-0 flex-col gap-3', filters.typed && 'phone:min-h-dvh')}>
              {lists.leads.error && (view === 'list' || view === 'kanban') && (
                <RetryNotice busy={lists.isReloading} onRetry={lists.reload}>
                  Couldn't load leads. Check your internet connection and try again.
                </RetryNotice>
              )}
              {view === 'list' && lists.listed && (
                <LeadList {...found} selection={selection} onDeleted={actions.forget} />
              )}
              {view === 'kanban' && lists.listed && <LeadBoard {...found} grouping={grouping} onGroup={setGrouping} />}
              {view === 'followups' && <FollowUps {...shared} followUps={lists.followUps} />}
              {view === 'notcontacted' && (
                <NotContactedTab
                  contacts={contacts}
                  actions={actions}
                  workOf={workOf}
                  onLeadCalled={({ id }) => {
                    // By now `LogContactCall` has asked for the contacts anew, which leaves the
                    // leads and the open lead to be brought up to date.
                    lists.reloadLeads();
                    openLead.follow(id);
                  }}
                />
              )}
              {view === 'dialer' && <PowerDialer dialer={dialer} calls={calls} onStop={stopDialer} />}
            </div>
          </ReloadingView>
        </Tabs>
      </div>
      <CallingOverlay calls={calls} />
      <AddingDialogs
        open={adding}
        onAdded={() => {
          lists.reload();
          tellLoggedCalls();
        }}
        onClose={() => setAdding(null)}
      />
      <LeadDialogs
        openLead={openLead}
        leads={leads}
        actions={actions}
        workOf={workOf}
        calls={calls}
        onStopDialer={dialer.isRunning ? stopDialer : undefined}
      />
    </>
  );
}

/**
 * One constant, so that `leads` is the same array from render to render while nothing is listed. A
 * literal `[]` would be a new one each time.
 */
const NONE: readonly never[] = [];
