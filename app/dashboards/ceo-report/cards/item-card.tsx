/*
 * Draws one item of the report with its badges and text on one side and its controls on the other.
 * The card holds no state: whether it is seen and which tag it has are looked up by the item's id
 * in `actions`, and a change goes back through the callbacks there. It therefore looks different
 * only once the owner of those records passes new ones. Age and target address are worked out by
 * helpers, and a null from either leaves its element out.
 */
import { Tag } from 'lucide-react';
import { useNavigate } from 'react-router';
import { CEO_PRIORITIES, type CeoReportItem } from '#app/dashboards/ceo-report/records.ts';
import { SeenToggle } from '#app/dashboards/ceo-report/review/seen-toggle.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { buttonLook } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { VirtualCeoTag } from '#app/frame/navigation/erp-config.ts';
import { actionAddress, ageChip } from './arrange-items.ts';
import { PriorityBadge } from './priority-badge.tsx';

/** What every card can do with its item. */
export type CardActions = {
  /**
   * Without any tags to choose from, the select is left out altogether.
   */
  tags: readonly VirtualCeoTag[];
  /** By the item's id, the id of its tag. */
  cardTags: Readonly<Record<string, string>>;
  /** An empty id takes the tag off. */
  onTagChange: (itemId: string, tagId: string) => void;
  /**
   * By the item's id. An id without an entry counts as not seen.
   */
  taskActions: Readonly<Record<string, 'updated'>>;
  onTaskAction: (item: CeoReportItem, action: 'updated' | null) => void;
};

/** One action of the report. */
export function CeoItemCard({ item, actions }: { item: CeoReportItem; actions: CardActions }) {
  const { tags, cardTags, onTagChange, taskActions, onTaskAction } = actions;
  const { color, background } = CEO_PRIORITIES[item.priority];
  // The stored id is looked up among the current tags. If it matches none of them, no tag chip
  // appears and the select falls back to "No tag", though the stored entry stays as it is.
  const tag = tags.find(({ id }) => id === cardTags[item.id]);
  const isSeen = taskActions[item.id] === 'updated';
  // Four days give "4d old" in red and three days stay grey; an age in hours stays grey however
  // high it is.
  const age = ageChip(item);
  // The current page serves as the base, so a relative address resolves against it, and one on the
  // same origin comes back as a bare path such as "/orders/7". That leading slash is what the "Go
  // →" button tests: a path goes through the router without reloading the page, anything else
  // leaves it by `location.assign`.
  const address = actionAddress(item, window.location.href);
  const navigate = useNavigate();
  return (
    <li
      className="flex gap-3 phone:flex-col phone:gap-2 rounded-lg border-l-4 px-3 py-2.5"
      style={{ background, borderColor: color }}
    >
      <div className="min-w-0 flex-1">
        <p className="mb-1 flex flex-wrap items-center gap-x-2 gap-y-1 text-slate-600 text-xs">
          <PriorityBadge priority={item.priority} />
          <span>{item.category}</span>
          {age && (
            <span
              className={classNames(
                'rounded-full px-2 py-0.5',
                age.isOld ? 'bg-red-100 font-semibold text-red-800' : 'bg-slate-200 text-slate-700',
              )}
            >
              {age.text}
            </span>
          )}
          {item.orderNo && <span>#{item.orderNo}</span>}
          {tag && (
            <span
              className="inline-flex items-center gap-1 rounded-full px-2 py-0.5 font-semibold"
              style={{ color: tag.color, background: `color-mix(in srgb, ${tag.color} 12%, white)` }}
            >
              <Tag className="size-3" aria-hidden />
              {tag.label}
            </span>
          )}
          {isSeen && <span className="rounded-full bg-green-700 px-2 py-0.5 font-bold text-white">Seen ✓</span>}
        </p>
        <p className="break-words font-bold text-slate-900">{item.title}</p>
        <p className="break-words text-slate-600">{item.detail}</p>
      </div>
      <div className="flex w-28 shrink-0 flex-col gap-1.5 phone:w-full phone:flex-row phone:*:flex-1">
        <SeenToggle title={item.title} isSeen={isSeen} onAction={(action) => onTaskAction(item, action)} />
        {tags.length > 0 && (
          <MobileSelect
            sendsAtOnce
            ariaLabel={`Tag ${item.title}`}
            value={tag?.id ?? ''}
            options={[{ value: '', label: 'No tag' }, ...tags.map(({ id, label }) => ({ value: id, label }))]}
            onChange={(tagId) => onTagChange(item.id, tagId)}
            className="field-box min-h-8! px-1! text-xs phone:min-h-11!"
          />
        )}
        {address && (
          <button
            type="button"
            onClick={() => (address.startsWith('/') ? navigate(address) : window.location.assign(address))}
            className={classNames(buttonLook('own', true), 'bg-slate-800 text-white hover:bg-slate-900')}
          >
            Go →
          </button>
        )}
      </div>
    </li>
  );
}
