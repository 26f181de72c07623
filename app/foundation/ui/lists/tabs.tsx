import { type ReactNode, useId, useState } from 'react';
import { formatNumber } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { headBar } from '#app/foundation/ui/page/edge-bars.ts';
import { moveFocus } from '#app/foundation/ui/page/move-focus.ts';
import type { TabCount } from './tab-count.ts';

export type Tab<Id extends string> = {
  id: Id;
  label: ReactNode;
  /** Shown beside the label, also when it is 0; see `tabCount`. */
  count?: TabCount;
};

type TabsProps<Id extends string> = {
  /** Names the strip for screen readers. */
  label: string;
  tabs: readonly Tab<Id>[];
  active: Id;
  /** Called on every press, also on the active tab. */
  onChange: (id: Id) => void;
  /** A second strip under the first. */
  small?: boolean;
  /** The page's title. It stands with the tabs in a bar that stays in sight while the page scrolls. */
  title?: string;
  /** Stands for the strip on phones, where the tabs are too many for one: a drop-down of the same tabs. */
  phoneChoice?: ReactNode;
  /** Stands in two columns on phones: for a few tabs with long names. */
  phoneColumns?: boolean;
  /** Each count stands on the corner of its tab, where it takes no room: for many tabs, whose counts come one by one. */
  cornerCounts?: boolean;
  /** All that the tabs switch or narrow. */
  children: ReactNode;
};

/**
 * A strip of tabs over what they change. That may be one list under all of them, which the active tab filters:
 *
 *     <Tabs label="Orders" tabs={TABS} active={tab} onChange={setTab}>
 *       <OrderTable orders={orders.filter(isIn[tab])} />
 *     </Tabs>
 *
 * or a panel for each, in a `KeptTab` where something is typed. The screen holds the active tab, in its state or in
 * the address. What stands in it keeps the distances of the column around it.
 *
 * The strip is one stop of the keyboard. Arrow keys go along it, and only Enter or Space opens a tab: on the way
 * nothing is loaded, and no address changes.
 */
export function Tabs<Id extends string>(props: TabsProps<Id>) {
  const { title, active, phoneChoice, children } = props;
  const panelId = useId();
  const strip = <TabStrip {...props} panelId={panelId} />;
  return (
    <>
      {title ? (
        <div
          ref={headBar}
          className="layer-page sticky top-(--page-top) flex items-center gap-4 border-slate-200 border-b bg-white px-4 py-2 phone:px-2"
        >
          <h1 className="shrink-0 font-semibold text-base text-slate-900 phone:sr-only">{title}</h1>
          {strip}
        </div>
      ) : (
        strip
      )}
      {phoneChoice && <div className="desk:hidden">{phoneChoice}</div>}
      <div
        role="tabpanel"
        id={panelId}
        aria-labelledby={tabId(panelId, active)}
        className="flex min-w-0 flex-col [gap:inherit]"
      >
        {children}
      </div>
    </>
  );
}

function TabStrip<Id extends string>(props: TabsProps<Id> & { panelId: string }) {
  const { label, tabs, active, onChange, small, title, phoneChoice, phoneColumns, cornerCounts, panelId } = props;
  /** While the focus is in the strip, the next Tab leaves it from here. */
  const [focused, setFocused] = useState<Id | null>(null);
  const stop = focused ?? (tabs.find(({ id }) => id === active) ?? tabs[0])?.id;
  const look = title ? BAR : PILLS;
  return (
    <div
      role="tablist"
      aria-label={label}
      onKeyDown={(event) => moveFocus(event, 'ArrowLeft', 'ArrowRight')}
      onBlur={() => setFocused(null)}
      className={classNames(
        look.strip,
        cornerCounts && 'gap-y-2.5',
        phoneColumns && 'phone:grid phone:grid-cols-2',
        phoneChoice !== undefined && 'phone:hidden',
      )}
    >
      {tabs.map(({ id, label: text, count }) => (
        <button
          key={id}
          type="button"
          role="tab"
          id={tabId(panelId, id)}
          aria-selected={id === active}
          aria-controls={panelId}
          tabIndex={id === stop ? 0 : -1}
          onFocus={() => setFocused(id)}
          onClick={() => onChange(id)}
          className={classNames(
            'relative disabled:opacity-50 phone:min-h-11 touch:min-h-11',
            look.tab,
            count === undefined ? look.plain : look.counted,
            small ? 'min-h-7 px-3 text-xs' : look.size,
            id === active ? look.active : look.other,
          )}
        >
          {text}
          {count !== undefined && count !== null && (
            <span
              className={classNames(
                'shrink-0 rounded-full text-center text-xs tabular-nums',
                cornerCounts
                  ? 'absolute -top-2 right-0.5 min-w-5 border border-slate-200 px-1'
                  : 'min-w-8.5 px-1.5 py-px phone:min-w-5 phone:px-1',
                id === active ? 'bg-white text-brand-dark' : 'bg-slate-100 text-slate-600',
              )}
            >
              {count === 'coming' ? '\u00a0' : formatNumber(count)}
            </span>
          )}
        </button>
      ))}
    </div>
  );
}

function tabId(panelId: string, id: string): string {
  return `${panelId}-${id}`;
}

const PILLS = {
  strip: 'flex min-w-0 flex-wrap gap-1.5 phone:gap-1',
  tab: 'inline-flex items-center justify-center gap-1.5 rounded-full border font-medium phone:flex-1 phone:gap-1 phone:rounded-xl phone:px-1 phone:text-xs phone:leading-4',
  // Many tabs take few lines on phones: each as wide as its longest word.
  plain: 'phone:basis-20',
  // As many stand in a line whatever they count.
  counted: 'phone:min-w-0 phone:basis-26',
  size: 'min-h-9 px-4 text-sm',
  active: 'border-brand bg-brand text-white',
  other: 'border-slate-200 bg-white text-slate-600 hover:border-slate-300 hover:text-slate-900',
};

const BAR = {
  strip: 'flex min-w-0 flex-1 flex-wrap gap-1 rounded-lg bg-slate-100 p-1',
  tab: 'min-w-13 flex-1 rounded-md font-medium',
  plain: '',
  counted: '',
  size: 'min-h-9 px-1 text-sm phone:text-xs',
  active: 'bg-white text-brand shadow-sm',
  other: 'text-slate-600 hover:text-slate-900',
};
