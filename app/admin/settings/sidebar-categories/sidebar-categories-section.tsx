/*
 * Edits how the sidebar's links are grouped: one list sets the names and order of the categories,
 * the other puts each link into one of them or into none. Both draw from the same `groups` and
 * pass `edit` a function that builds new groups from the latest ones without altering them. A
 * link's category isn't kept with the link but looked up in the groups, so a change in the first
 * list shows in the second at once.
 */
import { PanelLeft, RotateCcw, Save, Trash2 } from 'lucide-react';
import { OutcomeLine } from '#app/admin/settings/outcome-line.tsx';
import { SettingsSection } from '#app/admin/settings/settings-section.tsx';
import { AddRowButton } from '#app/foundation/ui/add-row-button.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { MoveButtons } from '#app/foundation/ui/move-buttons.tsx';
import { useRestWhileSending } from '#app/foundation/ui/presses/use-rest-while-sending.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import type { NavGroup } from '#app/frame/navigation/groups.ts';
import { ALL_NAV_LINKS } from '#app/frame/navigation/links.ts';
import { groupOfLink, moveGroup, newGroup, putLink } from './change-groups.ts';
import type { SidebarCategories } from './use-sidebar-categories.ts';

/**
 * `groups` is for drawing. A change must start from the groups that `edit` passes to its function
 * and not from this prop, which may be older by then.
 */
type EditProps = { groups: readonly NavGroup[]; edit: SidebarCategories['edit'] };

export function SidebarCategoriesSection({ categories }: { categories: SidebarCategories }) {
  // Missing `groups`, and not `load.error`, decides between the retry notice and the lists, so the
  // error's message may be absent and then adds nothing. Save needs groups, while Reset rests only
  // during a save.
  const { load, groups, edit, save, reset, isSaving, outcome } = categories;
  // The ref covers the two lists. The outcome and the buttons stand outside that box, and the
  // buttons have their own `busy` and `disabled`.
  const editor = useRestWhileSending<HTMLDivElement>(isSaving);
  return (
    <SettingsSection
      Glyph={PanelLeft}
      title="Sidebar Categories"
      text="Group sidebar links into categories for everyone. This only changes grouping — who can see each link is still set in Module Access. Links set to “Always visible” stay at the top."
    >
      {!groups && (
        <RetryNotice busy={load.isReloading} onRetry={load.reload}>
          Could not load the saved categories. {load.error?.message}
        </RetryNotice>
      )}
      {groups && (
        <div ref={editor} className="flex flex-col gap-4">
          <CategoryList groups={groups} edit={edit} />
          <LinkList groups={groups} edit={edit} />
        </div>
      )}
      <OutcomeLine outcome={outcome} />
      <div className="flex flex-wrap gap-2">
        <Button boxes="unused" tone="primary" disabled={!groups} busy={isSaving} onClick={save}>
          <Save className="size-4" aria-hidden /> Save categories
        </Button>
        <Button boxes="unused" disabled={isSaving} onClick={reset}>
          <RotateCcw className="size-4" aria-hidden /> Reset to default
        </Button>
      </div>
    </SettingsSection>
  );
}

/**
 * Rows are keyed and changed by id, because names can be equal and change while one types: a key
 * made from the name would build a new input at each letter and lose the focus. Moving goes by
 * place: in A, B, C, moving C by -1 gives A, C, B. `isFirst` and `isLast` matter, since
 * `moveGroup` checks no bounds: moving A by -1 would insert it at -1, counted from the end, and
 * give B, A, C. Links of a removed category fall back to "Always visible", as no group holds them
 * any more.
 */
function CategoryList({ groups, edit }: EditProps) {
  return (
    <div className="flex flex-col items-start gap-2">
      <h3 className="font-medium text-slate-700">Categories (in sidebar order)</h3>
      <ol className="flex w-full flex-col gap-2">
        {groups.map(({ id, label, hrefs }, place) => (
          <li key={id} className="flex flex-wrap items-center gap-1">
            <input
              aria-label="Category name"
              autoComplete="off"
              maxLength={40}
              className="field-box min-w-0 flex-1 basis-40"
              value={label}
              onChange={({ target }) =>
                edit((latest) => latest.map((group) => (group.id === id ? { ...group, label: target.value } : group)))
              }
            />
            <span className="w-16 text-right text-slate-500 text-xs">
              {hrefs.length === 1 ? '1 link' : `${hrefs.length} links`}
            </span>
            <MoveButtons
              isFirst={place === 0}
              isLast={place === groups.length - 1}
              onMove={(by) => edit((latest) => moveGroup(latest, place, by))}
            />
            <IconButton
              label={`Remove ${label}`}
              onClick={() => edit((latest) => latest.filter((group) => group.id !== id))}
            >
              <Trash2 className="size-4" aria-hidden />
            </IconButton>
          </li>
        ))}
      </ol>
      <AddRowButton onAdd={() => edit((latest) => [...latest, newGroup()])}>Add category</AddRowButton>
    </div>
  );
}

/**
 * Goes through all known links and not through the groups, so a link that stands in no category
 * can still be given one. `putLink` takes the link out wherever it is and adds it at the end of
 * the chosen category: with /a and /b in X and /c in Y, moving /a to Y leaves /b in X and makes Y
 * /c, /a.
 */
function LinkList({ groups, edit }: EditProps) {
  // The '' of the first option must match what `groupOfLink` returns for a link without a
  // category; that is how such a link shows as "Always visible", and `putLink` given '' matches no
  // group and only removes. The other values are ids, so categories of the same name stay apart,
  // and one whose name was emptied can still be picked.
  const options = [
    { value: '', label: 'Always visible' },
    ...groups.map(({ id, label }) => ({ value: id, label: label || '(unnamed)' })),
  ];
  return (
    <div className="flex flex-col gap-2">
      <h3 className="font-medium text-slate-700">Links</h3>
      <ul className="grid grid-cols-3 gap-2 max-xl:grid-cols-2 phone:grid-cols-1">
        {ALL_NAV_LINKS.map(({ href, label }) => (
          <li key={href} className="flex min-w-0 items-center gap-2 rounded-lg border border-slate-200 p-2">
            <span className="min-w-0 flex-1">
              <span className="block truncate font-medium text-slate-800">{label}</span>
              <span className="block truncate text-slate-500 text-xs">{href}</span>
            </span>
            <MobileSelect
              ariaLabel={`Category of ${label}`}
              className="field-box w-40"
              placeholder="Category"
              value={groupOfLink(groups, href)}
              options={options}
              onChange={(id) => edit((latest) => putLink(latest, href, id))}
            />
          </li>
        ))}
      </ul>
    </div>
  );
}
