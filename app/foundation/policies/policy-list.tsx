/*
 * Lists policy titles as buttons and shows the text of one policy at most. One `openId` serves the
 * whole list, so opening a policy closes the one before it.
 */
import { ChevronRight } from 'lucide-react';
import { useState } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { Policy } from './records.ts';

/** The policies of one area; a press on a title opens its text. */
export function PolicyList({ policies }: { policies: Policy[] }) {
  // Null when all are closed. With "a" open, a press on "b" sets "b", and a second press on "b"
  // sets null. Being an id and not a position, it stays with its policy when the list changes
  // order.
  const [openId, setOpenId] = useState<string | null>(null);
  return (
    <ul className="divide-y divide-sky-200 border-sky-200 border-t bg-white">
      {policies.map(({ id, title, content }) => (
        <li key={id}>
          <button
            type="button"
            aria-expanded={id === openId}
            onClick={() => setOpenId(id === openId ? null : id)}
            className="flex min-h-9 w-full items-center gap-1.5 px-3 py-1.5 text-left text-sm hover:bg-slate-50 phone:min-h-11"
          >
            <ChevronRight
              className={classNames('size-3.5 shrink-0 text-slate-400', id === openId && 'rotate-90')}
              aria-hidden
            />
            <span className="min-w-0 break-words">{title}</span>
          </button>
          {id === openId && (
            <p className="whitespace-pre-wrap break-words px-3 pb-3 pl-8 text-slate-600 text-sm">{content}</p>
          )}
        </li>
      ))}
    </ul>
  );
}
