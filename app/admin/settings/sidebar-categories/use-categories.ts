/*
 * Holds unsaved edits of the sidebar's categories over the stored ones, and saves or resets them
 * for everyone. What is shown is the local edit if there is one and the loaded record otherwise,
 * so dropping the edit is enough to return to what is stored. Saving and resetting share one busy
 * name and both end in the same step, which puts the answer into the loaded data, drops the edit
 * and tells the rest of the window by an event.
 */
import { useState } from 'react';
import type { Outcome } from '#app/admin/settings/outcome-line.tsx';
import { readText, readTexts } from '#app/foundation/service/read-fields.ts';
import { type FailedAnswer, failureText, request, settleLostWrite } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { DEFAULT_NAV_GROUPS, NAV_GROUPS_UPDATED_EVENT, type NavGroup } from '#app/frame/navigation/groups.ts';

const PATH = '/erp-config/nav-groups';

type Stored = { groups?: NavGroup[] | null } | null;

/**
 * A body without a list of groups, such as null after a reset, is read as the defaults; an empty
 * list stays an empty list.
 */
const readGroups = (body: Stored): NavGroup[] =>
  Array.isArray(body?.groups)
    ? asList(body.groups).map((group) => ({ ...group, label: readText(group.label), hrefs: readTexts(group.hrefs) }))
    : DEFAULT_NAV_GROUPS;

/** Null goes back to the default ones. */
const send = (groups: readonly NavGroup[] | null) =>
  request<Stored>(PATH, { method: 'PUT', json: { groups }, on401: 'refuse' });

/** The categories of the sidebar as they are being edited. Until they were read, only the reset works. */
export function useCategories() {
  const load = useServiceData<Stored, NavGroup[]>(PATH, { accept: readGroups, on401: 'refuse' });
  const [edited, setEdited] = useState<NavGroup[] | null>(null);
  const [outcome, setOutcome] = useState<Outcome | null>(null);
  const { run, isBusy } = useBusy();
  const groups = edited ?? load.data;

  const show = (answer: FailedAnswer | { ok: true; body: Stored }) => {
    if (!answer.ok) {
      setOutcome({ isDone: false, text: `Could not save: ${failureText(answer, answer.statusText)}` });
      return;
    }
    // Null stands for the defaults here, and it also decides the message and what the event's
    // listeners receive.
    const stored = Array.isArray(answer.body?.groups) ? answer.body.groups : null;
    load.change(() => ({ groups: stored }));
    // After a first load that failed there is nothing to change yet.
    if (!load.data) load.reload();
    setEdited(null);
    window.dispatchEvent(new CustomEvent(NAV_GROUPS_UPDATED_EVENT, { detail: stored }));
    const text = stored ? 'Sidebar categories saved for everyone.' : 'Sidebar reset to the default categories.';
    setOutcome({ isDone: true, text });
  };

  return {
    load,
    groups,
    isChanged: edited !== null,
    edit: (change: (groups: readonly NavGroup[]) => NavGroup[]) => {
      // With nothing loaded there is nothing to apply the change to, so it is dropped; an older
      // message is cleared either way.
      if (groups) setEdited(change(groups));
      setOutcome(null);
    },
    save: () =>
      run('save', async () => {
        // The loaded groups are needed as the state before the edit, so a save can't start without
        // them.
        if (!groups || !load.data) return;
        if (groups.some(({ label }) => label.trim() === '')) {
          setOutcome({ isDone: false, text: 'Every category needs a name.' });
          return;
        }
        setOutcome(null);
        const saved = await saveWhole<Stored, readonly NavGroup[], Stored>({
          path: PATH,
          accept: readGroups,
          before: load.data,
          edited: groups.map((group) => ({ ...group, label: group.label.trim() })),
          write: (whole) => send(whole),
          on401: 'refuse',
        });
        // An answer without a body would count as a reset in show, so the groups that were saved
        // are put in its place.
        show(saved.ok && !saved.body ? { ok: true, body: { groups: [...saved.whole] } } : saved);
      }),
    reset: () =>
      run('save', async () => {
        setOutcome(null);
        const answer = await send(null);
        // Where no answer came, the record itself tells whether it was done.
        const latest = !answer.ok && answer.isLost ? (await load.reload()).data : undefined;
        // Unless the answer was lost, latest is undefined; JSON.stringify then gives undefined,
        // which never equals the text of the defaults.
        const isDone = JSON.stringify(latest) === JSON.stringify(DEFAULT_NAV_GROUPS);
        if (isDone) settleLostWrite();
        show(isDone ? { ok: true, body: null } : answer);
      }),
    isSaving: isBusy(),
    outcome,
  };
}

export type Categories = ReturnType<typeof useCategories>;
