/*
 * Draws the phone page: recent calls or contacts with search and filters, the keypad, and the
 * sheets that open over them. The user's role, the platform and the chosen view decide which calls
 * are loaded; filter and search then narrow the loaded rows. The matches from usePhoneCalls are
 * shared: list, keypad and sheets read them, and a saved lead is written back through learn and
 * lookUp. Each sheet hangs on one value, such as a phone number, and is gone when that value is
 * null.
 */
import { useMemo, useState } from 'react';
import { useIsNativeApp } from '#app/foundation/native/use-is-native-app.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { MOBILE_APP_NAME } from '#app/foundation/settings.ts';
import { ClosableNotice } from '#app/foundation/ui/closable-notice.tsx';
import { Tabs } from '#app/foundation/ui/lists/tabs.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { GetAppCard } from '#app/frame/get-app/get-app-card.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { useSessionUser } from '#app/frame/shell/use-session-user.ts';
import { CallList } from './calls/call-list.tsx';
import { findRows } from './calls/call-rows.ts';
import { lookupMatches } from './calls/match-service.ts';
import { usePhoneCalls } from './calls/use-phone-calls.ts';
import { usePlaying } from './calls/use-playing.ts';
import { contactRows } from './contacts/contact-rows.ts';
import { useLeadTools } from './leads/use-lead-tools.ts';
import { PhoneHead } from './phone-head.tsx';
import type { CallFilter } from './records.ts';
import { useReplies } from './replies/use-replies.ts';
import { SearchBar } from './search-bar.tsx';
import { useListUnderLines, useSteadyList } from './use-steady-list.ts';

// For administrators alone.
const MissingRecordings = late(async () => (await import('./recordings/missing-recordings.tsx')).MissingRecordings, {
  unasked: true,
});
// For the app alone.
const PhoneLines = late(async () => (await import('./phone-lines.tsx')).PhoneLines, { unasked: true });
/**
 * Imported dynamically, so the page's own module doesn't have to wait for their code.
 */
const Keypad = late(async () => (await import('./keypad/keypad.tsx')).Keypad);
const ContactsTab = late(async () => (await import('./contacts/contacts-tab.tsx')).ContactsTab);
const NumberSheet = late(async () => (await import('./calls/number-sheet.tsx')).NumberSheet);
const AddToLeadsSheet = late(async () => (await import('./leads/add-to-leads-sheet.tsx')).AddToLeadsSheet);
const KeypadReplySheet = late(async () => (await import('./replies/keypad-reply-sheet.tsx')).KeypadReplySheet);

/**
 * Its module is fetched when a sync is asked for. A failed import rejects like a failed sync, and
 * the caller treats both alike.
 */
async function syncCallLog() {
  const { syncPhoneCallLog } = await import('#app/frame/native/sync-phone-call-log.ts');
  return syncPhoneCallLog();
}

export default function CrmPhonePage() {
  return (
    <DashboardShell>
      <CrmPhone />
    </DashboardShell>
  );
}

/** The calls of the phone in hand; in a browser, and of all staff, those that the phones have sent. */
function CrmPhone() {
  const user = useSessionUser();
  const isNative = useIsNativeApp();
  const isAdmin = user?.role === 'ADMIN';
  const [view, setView] = useListView<'mine' | 'all'>('view', 'mine');
  const [tab, setTab] = useListView<'recents' | 'contacts'>('tab', 'recents');
  const [agentId, setAgentId] = useListView('agent', '');
  const [filter, setFilter] = useListView<CallFilter>('filter', 'ALL');
  const [search, setSearch] = useListView('search', '');
  const [done, setDone] = useState('');
  // One failure line serves both the sync and useReplies.
  const failure = useFailure();
  const [openPhone, setOpenPhone] = useState<string | null>(null);
  // The number and suggested name for the sheet that adds a lead; null keeps it closed.
  const [toAdd, setToAdd] = useState<{ phone: string; name: string } | null>(null);

  // The view is kept outside this component and may say 'all' for somebody who isn't an admin;
  // then it is ignored.
  const showsAll = isAdmin && view === 'all';
  // True only for the calls of the device itself. An admin in the app who views all staff gets
  // false, and so no contacts either, even while tab is still 'contacts'.
  const isOwnPhone = isNative && !showsAll;
  const showsContacts = isOwnPhone && tab === 'contacts';
  const calls = usePhoneCalls({ userId: user?.id ?? '', isOwnPhone, showsAll, agentId });
  const { rows, matches, contacts, error } = calls;
  // Built on calls, so that a changed category lands in the same matches that the list and the
  // keypad read.
  const leadTools = useLeadTools(user, calls, (phone, name) => setToAdd({ phone, name }));
  const { popup, call, finish, dial, placeCall } = useReplies(user, isNative, failure);
  // While a number's sheet is open, the list gets this with callId null, so a recording shows as
  // playing in the sheet alone.
  const playing = usePlaying(calls.forgetRecording);
  // Depends on matches too, so the rows are searched anew once something is learned about a
  // number.
  const found = useMemo(() => findRows(rows, matches, filter, search), [rows, matches, filter, search]);
  const foundContacts = useMemo(() => contactRows(contacts, search), [contacts, search]);
  const { run, isBusy } = useLongRuns('phone');
  const sync = () =>
    run('sync', async () => {
      // What the last sync said goes first, or an old success could stand beside a new failure.
      setDone('');
      failure.clear();
      // Null marks the failure, since 0 is a good result: it reads "0 new calls", and 1 reads "1
      // new call".
      const count = await syncCallLog().catch(() => null);
      if (count === null) failure.tell('Sync of your calls', "Sync didn't run — check your connection.");
      else setDone(`Synced. ${count} new call${count === 1 ? '' : 's'} saved to the CRM.`);
      // Runs after a failed sync as well, so the list is loaded anew either way.
      await calls.reload();
    });
  // The list waits for the lines above it, which report through onLines. The text tells which
  // lines those are: MissingRecordings for all staff, PhoneLines on the own phone. In a browser
  // with one's own calls neither is drawn, so none is named.
  const [isListShown, onLines] = useListUnderLines(
    calls.isLoaded,
    showsAll ? 'of all staff' : isOwnPhone ? 'phone' : '',
  );
  // The two blocks above the list need a ref each, as both can grow or vanish while the list is in
  // sight.
  const overList = useSteadyList(isListShown);
  const errorLine = useSteadyList(isListShown);
  // Until the list may be shown it counts as empty, which brings up the text of emptyText instead
  // of the rows.
  const shown = isListShown ? found : NONE;

  // Made once and placed below: inside the tabs for recents and contacts on the own phone, bare
  // everywhere else.
  const list = (
    <>
      <SearchBar
        search={search}
        onSearch={setSearch}
        isForContacts={showsContacts}
        filter={filter}
        onFilter={setFilter}
        agents={showsAll ? calls.agents : null}
        agentId={agentId}
        onAgent={setAgentId}
      />
      {showsContacts && (
        <ContactsTab
          calls={calls}
          rows={foundContacts}
          leadTools={leadTools}
          onCall={placeCall}
          onAllow={calls.allowContacts}
        />
      )}
      {!showsContacts && shown.length === 0 && (
        <p className="py-10 text-center text-slate-600">{emptyText(calls, isListShown, isOwnPhone)}</p>
      )}
      {!showsContacts && shown.length > 0 && (
        <CallList
          rows={shown}
          search={[view, agentId, filter, search].join('|')}
          matches={matches}
          leadTools={leadTools}
          playing={openPhone === null ? playing : { ...playing, callId: null }}
          hasAgents={showsAll}
          onOpen={setOpenPhone}
          onCall={placeCall}
        />
      )}
    </>
  );
  // Placed in the same way: admins get it inside the tabs that choose whose calls, all others
  // without them.
  const body = (
    <>
      {!isNative && !showsAll && <GetAppCard why="Your calls and call recordings come from the app on your phone." />}
      {/* Its lines come when phone and service have told of them. */}
      <div ref={overList} className="flex flex-col gap-2 empty:hidden">
        {isOwnPhone && (
          <>
            <PhoneLines popup={popup} calls={calls} onComplete={onLines} />
            {failure.text && <Notice tone="error">{failure.text}</Notice>}
            {done && <Notice tone="success">{done}</Notice>}
          </>
        )}
        {showsAll && <MissingRecordings onComplete={onLines} />}
      </div>
      {/* In sight wherever on the list it happened. */}
      <div ref={errorLine} className="layer-page sticky top-(--page-top) empty:hidden">
        {error && (
          <ClosableNotice tone="error" closeLabel="Hide" onClose={calls.forgetError}>
            {error}
          </ClosableNotice>
        )}
      </div>
      {isOwnPhone ? (
        <Tabs
          label="Recents or contacts"
          tabs={[
            { id: 'recents', label: 'Recents' },
            { id: 'contacts', label: contacts.length > 0 ? `Contacts (${contacts.length})` : 'Contacts' },
          ]}
          active={tab}
          onChange={setTab}
        >
          {list}
        </Tabs>
      ) : (
        list
      )}
    </>
  );

  return (
    <>
      <div className="mx-auto flex max-w-3xl flex-col gap-3 p-3 pb-24 [overflow-anchor:none]">
        <PhoneHead
          text={headText(showsAll, isNative)}
          action={isNative ? 'Sync' : 'Refresh'}
          isBusy={isBusy('sync') || (!isNative && calls.isLoaded && calls.isLoading)}
          onAction={isNative ? sync : calls.reload}
        />
        {isAdmin ? (
          <Tabs
            label="Whose calls"
            tabs={VIEWS}
            active={view}
            onChange={(chosen) => {
              // The chosen agent has a meaning among all staff only, and the recording being
              // played may not be in the other view, so both go with the switch.
              setView(chosen);
              setAgentId('');
              playing.close();
            }}
          >
            {body}
          </Tabs>
        ) : (
          body
        )}
      </div>
      <Keypad
        isNativeApp={isNative}
        onDial={dial}
        contactRows={foundContacts}
        matches={matches}
        lookup={lookupMatches}
        {...leadTools}
      />
      {openPhone !== null && (
        <NumberSheet
          phone={openPhone}
          rows={rows}
          matches={matches}
          leadTools={leadTools}
          playing={playing}
          onCall={placeCall}
          onClose={() => setOpenPhone(null)}
        />
      )}
      {toAdd && (
        <AddToLeadsSheet
          user={user}
          phone={toAdd.phone}
          defaultName={toAdd.name}
          onClose={() => setToAdd(null)}
          onSaved={({ lead, categoryFailure }) => {
            // toAdd can still be read below: setting the state doesn't change the value that this
            // render holds.
            setToAdd(null);
            // Puts the saved lead on the screen at once; the lookUp at the end then asks the
            // service for what it has.
            calls.learn(new Map([[toAdd.phone, lead]]));
            // Has to come before fail, as it would otherwise wipe the message about the category
            // too.
            calls.forgetError();
            calls.fail(`Category of ${lead.name}`, categoryFailure);
            calls.lookUp(toAdd.phone);
          }}
        />
      )}
      {call && (
        <KeypadReplySheet
          key={`${call.phone}|${call.startedAt}`}
          user={user}
          call={call}
          onDone={(isSaved) => {
            finish();
            if (isSaved) setDone('Reply saved.');
            // Also of a reply that is skipped: a try to save it may have made the lead.
            calls.lookUp(call.phone);
          }}
        />
      )}
    </>
  );
}

/**
 * One shared array, so that the list gets the same value on each render while it has nothing to
 * show.
 */
const NONE: readonly never[] = [];

const VIEWS = [
  { id: 'mine', label: 'My calls' },
  { id: 'all', label: 'All staff' },
] as const;

/**
 * The view goes before the platform: an admin who looks at all staff in the app reads the staff
 * text, not "Calls on this phone".
 */
function headText(showsAll: boolean, isNative: boolean): string {
  if (showsAll) return 'Business calls synced from every staff phone';
  return isNative ? 'Calls on this phone' : 'Your business calls synced from your phone';
}

/**
 * The part of the calls that emptyText needs. These rows are the loaded ones, before filter and
 * search.
 */
type EmptyList = { rows: readonly unknown[]; isLoaded: boolean; isLoading: boolean };

/** After a failed load the line over the list tells why there is nothing. */
function emptyText({ rows, isLoaded, isLoading }: EmptyList, isShown: boolean, isOwnPhone: boolean): string {
  // Loaded but not shown means that the lines above are still awaited, which reads as loading too.
  // Neither loaded nor loading leaves the place blank.
  if (!isShown) return isLoaded || isLoading ? 'Loading calls…' : '';
  // With 12 rows loaded and none found, the filter or the search has hidden them, so it would be
  // wrong to say that there are no calls.
  if (rows.length > 0) return 'No calls match this filter.';
  return isOwnPhone
    ? 'No calls on this phone yet.'
    : `No calls synced yet. Calls to leads, contacts and customers appear here once the ${MOBILE_APP_NAME} Android app syncs them.`;
}
