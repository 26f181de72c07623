/*
 * Draws one notification as a list item, with its order, message and products, and either the
 * buttons to answer it or what came of it. What a person does goes to the bell, and the result
 * comes back as a changed notification or a refusal. The whole card also works as a link to the
 * production board when the notification names an order, an item or a sheet.
 */
import { FileText } from 'lucide-react';
import type { KeyboardEvent } from 'react';
import { useNavigate } from 'react-router';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { openOnPress } from '#app/foundation/ui/presses/open-on-press.ts';
import { AnswerButtons } from './answer-buttons.tsx';
import { ExplanationBox } from './explanation-box.tsx';
import { ProductFacts } from './product-facts.tsx';
import { type Notification, priorityOf } from './records.ts';
import { ageText, productBoxes, productionAddress } from './rules.ts';
import type { Bell } from './use-bell.ts';

type NotificationCardProps = {
  notification: Notification;
  bell: Bell;
  /** Says whether it is resolved or pending. */
  showsState: boolean;
  /**
   * Closes the panel without moving the focus to the bell, since the person is leaving for another
   * page.
   */
  onClosePanel: () => void;
};

export function NotificationCard({ notification, bell, showsState, onClosePanel }: NotificationCardProps) {
  // This `explanation` is the one in the loaded list. The text still being written is a separate
  // draft in the bell, so both can be on the card at once.
  const { orderNo, isRead, isResolved, explanation } = notification;
  const navigate = useNavigate();
  const refusal = bell.refusalOf(notification);
  // Null when there is no order, item or sheet. The card then has no hint, pointer or tab stop.
  const address = productionAddress(notification);
  const openLinked = () => {
    // The handlers are attached to every card, so one without an address has to be stopped here.
    if (!address) return;
    onClosePanel();
    navigate(address);
  };
  const openWithEnter = ({ key, target, currentTarget }: KeyboardEvent) => {
    // Key presses bubble up from the buttons and the text field inside the card. Without the
    // comparison, Enter for a new line in an explanation would close the panel and change the
    // page.
    if (key === 'Enter' && target === currentTarget) openLinked();
  };

  // A box is marked as concerned only if it has an id. Otherwise a box and a notification that
  // both lack one would match, as undefined equals undefined. Boxes without an id take their
  // position as key.
  return (
    <li
      title={address ? 'Open linked product in Production' : undefined}
      {...openOnPress(openLinked)}
      onKeyDown={openWithEnter}
      // Without an order there is no "Open" button to reach by keyboard.
      tabIndex={address && !orderNo ? 0 : undefined}
      className={classNames(
        'flex flex-col gap-2 rounded-lg border p-3',
        isRead ? 'border-slate-200 bg-white' : 'border-sky-200 bg-sky-50',
        isResolved && 'opacity-60',
        address && 'cursor-pointer',
      )}
    >
      <Heading notification={notification} showsState={showsState} />
      {orderNo && (
        <div className="flex items-center gap-1.5 text-slate-700">
          <FileText className="size-4 shrink-0 text-slate-400" aria-hidden />
          <span className="min-w-0 break-words font-medium">{orderNo}</span>
          <Button small data-own-press onClick={openLinked}>
            Open
          </Button>
        </div>
      )}
      <p className="whitespace-pre-line break-words text-slate-700">{notification.message}</p>
      {productBoxes(notification).map((box, index) => (
        <ProductFacts
          key={box.itemId ?? index}
          box={box}
          isConcerned={Boolean(box.itemId) && box.itemId === notification.itemId}
        />
      ))}
      {isResolved ? <Outcome notification={notification} /> : <AnswerButtons notification={notification} bell={bell} />}
      {refusal && <Notice tone="error">{refusal}</Notice>}
      <ExplanationBox notification={notification} bell={bell} />
      {explanation && (
        <p className="whitespace-pre-line break-words border-slate-300 border-l-2 pl-2 text-slate-600">{explanation}</p>
      )}
    </li>
  );
}

function Heading({ notification, showsState }: { notification: Notification; showsState: boolean }) {
  const { title, createdAt, isResolved } = notification;
  const priority = priorityOf(notification.priority);
  // The age is worked out when the card renders, so "5m ago" stays as it is until something
  // renders it again.
  return (
    <>
      <div className="flex gap-1.5">
        <Badge tone={priority.tone}>
          <span className="size-1.5 rounded-full bg-current" />
          {priority.label}
        </Badge>
        {showsState && <Badge tone={isResolved ? 'green' : 'red'}>{isResolved ? 'Resolved' : 'Pending'}</Badge>}
      </div>
      <div className="flex items-baseline justify-between gap-3">
        <h3 className="min-w-0 break-words font-semibold text-slate-900">{title}</h3>
        <span className="shrink-0 text-slate-500 text-xs">{ageText(createdAt, Date.now())}</span>
      </div>
    </>
  );
}

/**
 * Shows the action as the stored code, such as MARKED_READY, not as the label of its button. A
 * missing or empty code becomes a dash.
 */
function Outcome({ notification: { actionTaken, resolvedAt } }: { notification: Notification }) {
  // When this comes out empty, the brackets are left out too.
  const time = formatDate(resolvedAt, 'day month time');
  return (
    <p className="font-medium text-emerald-800 text-xs">
      Resolved — Action: {actionTaken || '—'}
      {time && ` (${time})`}
    </p>
  );
}
