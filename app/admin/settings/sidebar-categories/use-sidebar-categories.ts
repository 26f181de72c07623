/*
 * Edits the sidebar's categories through the shared edit form and saves or resets them for
 * everyone. The form keeps the changed groups and does the saving, while this hook checks the
 * names, words the outcome and passes the stored groups on to the loaded data and to listeners in
 * the window. Saving and resetting run under the same busy name and both finish in show, which
 * drops the edit only after a success, so a failed save leaves what was typed.
 */
import { useOutcome } from '#app/admin/settings/outcome-line.tsx';
import { readText, readTexts } from '#app/foundation/service/read-fields.ts';
import { type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { isSame } from '#app/foundation/service/save-whole.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useEdit } from '#app/foundation/ui/forms/use-edit.ts';
import { DEFAULT_NAV_GROUPS, NAV_GROUPS_UPDATED_EVENT, type NavGroup } from '#app/frame/navigation/groups.ts';

const PATH = '/erp-config/nav-groups';

type Stored = { groups?: NavGroup[] | null } | null;

/**
 * Stored null and a missing list both become the defaults, whereas an empty list remains empty.
 * Labels and hrefs pass through the readers, and other fields are kept as they came.
 */
const readGroups = (body: Stored): NavGroup[] =>
  Array.isArray(body?.groups)
    ? asList(body.groups).map((group) => ({ ...group, label: readText(group.label), hrefs: readTexts(group.hrefs) }))
    : DEFAULT_NAV_GROUPS;

/** What is sent and stored: names without blanks around them. */
const withTidyNames = (groups: readonly NavGroup[]) => groups.map((group) => ({ ...group, label: group.label.trim() }));

/** The categories of the sidebar as they are being edited. Until they were read, only the reset works. */
export function useSidebarCategories() {
  const load = useServiceData<Stored, NavGroup[]>(PATH, { accept: readGroups, on401: 'refuse' });
  const {
    form: groups,
    isChanged,
    change,
    drop,
    save,
  } = useEdit<Stored, NavGroup[] | null, Stored>(load.data ?? null, {
    path: PATH,
    find: readGroups,
    // Names are trimmed only in what is sent, so the form keeps the text as typed. A null whole is
    // passed on as null.
    write: (whole) =>
      request(PATH, { method: 'PUT', json: { groups: whole && withTidyNames(whole) }, on401: 'refuse' }),
    on401: 'refuse',
    unsaved: "Your changes to the sidebar categories haven't been saved yet.",
  });
  const outcome = useOutcome();
  const { run, isBusy } = useBusy();

  const show = (answer: FailedAnswer | { ok: true; body: Stored }) => {
    if (!answer.ok) {
      return outcome.fail('Sidebar categories', `Could not save: ${failureText(answer, `HTTP ${answer.status}`)}`);
    }
    // Anything but a list counts as the defaults: null then goes into the loaded data and the
    // event, and the message speaks of a reset.
    const stored = Array.isArray(answer.body?.groups) ? answer.body.groups : null;
    load.change(() => ({ groups: stored }));
    // After a first load that failed there is nothing to change yet.
    if (!load.data) load.reload();
    drop();
    window.dispatchEvent(new CustomEvent(NAV_GROUPS_UPDATED_EVENT, { detail: stored }));
    const text = stored ? 'Sidebar categories saved for everyone.' : 'Sidebar reset to the default categories.';
    outcome.succeed(text);
  };

  return {
    load,
    groups,
    isChanged,
    edit: (edit: (groups: readonly NavGroup[]) => NavGroup[]) => {
      // The change is applied to the latest groups that the form hands over, and null stays null
      // while nothing was read.
      change((latest) => latest && edit(latest));
      outcome.forget();
    },
    save: () =>
      run('save', async () => {
        if (!groups || !load.data) return;
        // A label of blanks alone, such as '  ', trims to '' and stops the save before anything is
        // sent.
        if (groups.some(({ label }) => label.trim() === '')) {
          return outcome.fail('', 'Every category needs a name.');
        }
        outcome.forget();
        const saved = await save();
        // Without a body, show would announce a reset, so the saved groups stand in for it. They
        // are trimmed again because write trims only its request.
        show(
          saved.ok && !saved.body ? { ok: true, body: { groups: saved.whole && withTidyNames(saved.whole) } } : saved,
        );
      }),
    reset: () =>
      run('save', async () => {
        outcome.forget();
        // A record that was reset is read back by readGroups as the defaults, so being the same as
        // them shows that the reset took hold.
        const wasDone = async () => isSame((await load.reload()).data, DEFAULT_NAV_GROUPS);
        // Null goes back to the default ones.
        show(await sendChoice<Stored>(PATH, { method: 'PUT', json: { groups: null }, on401: 'refuse', wasDone }));
      }),
    isSaving: isBusy(),
    outcome,
  };
}

export type SidebarCategories = ReturnType<typeof useSidebarCategories>;
