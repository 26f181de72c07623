/*
 * Holds the state of a complaint form and sends it as a ticket. The customer comes either from a
 * delayed search, where find starts the lookup and pick or takeFirst settles it, or from a name
 * and phone typed into the draft. On submit, problemOf checks the draft, ticketBody shapes it, and
 * sendNew posts it, with the board's list at hand to recognise a first try that did arrive.
 * Success leads on to the ticket's page; the other outcomes end as text in the failure.
 */
import { useRef, useState } from 'react';
import { findCustomers } from '#app/business/customers/customer-search.ts';
import type { DirectoryCustomer } from '#app/business/customers/customers.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { readRows, useSendNew } from '#app/foundation/service/use-send-new.ts';
import { useLookup } from '#app/foundation/ui/boxes/use-lookup.ts';
import { useNextPage } from '#app/foundation/ui/forms/use-next-page.ts';
import { failureBesideBars } from '#app/foundation/ui/messages/show-failure.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { readTickets } from '#app/marketing/complaints/read-tickets.ts';
import type { ComplaintTicket, ListedTicket } from '#app/marketing/complaints/records.ts';

const FEWEST_LETTERS = 2;

/**
 * One shared promise, because takeFirst compares promises by identity: a fresh empty one for each
 * short text would look like a new search.
 */
const NOBODY: Promise<readonly DirectoryCustomer[] | null> = Promise.resolve([]);

const EMPTY = {
  newName: '',
  newPhone: '',
  orderId: '',
  channel: 'WHATSAPP',
  category: 'PRODUCT_QUALITY',
  priority: 'MEDIUM',
  subject: '',
  description: '',
};

export type TicketDraft = typeof EMPTY;

/** A ticket while it is written. */
export function useNewTicket() {
  const leadOn = useNextPage();
  const [search, setSearch] = useState('');
  const [customer, setCustomer] = useState<DirectoryCustomer | null>(null);
  const [isNewCustomer, setIsNewCustomer] = useState(false);
  const [draft, setDraft] = useState(EMPTY);
  const failure = useFailure();
  const lookup = useLookup<DirectoryCustomer>({
    ask: (query, signal) => findCustomers(query, 'limit=20', { signal }),
    waitMs: 300,
  });
  /** Who fits the text in the box. */
  const fitting = useRef(NOBODY);
  // holdsAll decides whether a row of the board's list is the ticket that was sent.
  const sendNew = useSendNew<ListedTicket, SentTicket>({ list: BOARD, isSent: holdsAll });
  useLeaveGuard(isChanged(EMPTY, draft), "This ticket hasn't been created yet.");
  // Merges into the latest draft, so several calls within one event don't undo each other.
  const type = (part: Partial<TicketDraft>) => setDraft((latest) => ({ ...latest, ...part }));
  const find = (text: string) => {
    setSearch(text);
    // Enter would take who was found for an earlier text.
    lookup.clear();
    // Trimmed before counting: "a " has one letter and asks nothing, "ab" starts a search.
    fitting.current = text.trim().length < FEWEST_LETTERS ? NOBODY : lookup.search(text);
  };
  const pick = (picked: DirectoryCustomer | null) => {
    setCustomer(picked);
    // Also puts NOBODY into fitting, so a takeFirst still waiting for the old search finds another
    // promise and stops.
    find('');
    // An order belongs to one customer, so it goes whenever the choice changes, also when it is
    // cleared with null.
    type({ orderId: '' });
  };

  return {
    draft,
    type,
    error: failure.text,
    search,
    lookup,
    find,
    /** For an Enter that is quicker than the answer. `otherwise` is for when nobody fits. */
    takeFirst: async (otherwise: () => void) => {
      // Kept before the await, since find may replace the promise while the answer is on its way.
      const asked = fitting.current;
      const [first] = (await asked) ?? [];
      // Another text stands there by now, or somebody is chosen.
      if (asked !== fitting.current) return;
      if (first) pick(first);
      else otherwise();
    },
    customer,
    pick,
    isNewCustomer,
    /** Takes over what was searched for in vain. */
    addCustomer: () => {
      setIsNewCustomer(true);
      // The search of this render is still whole here, although the next line empties the box.
      type({ newName: search, orderId: '' });
      find('');
    },
    dropNewCustomer: () => {
      setIsNewCustomer(false);
      // problemOf looks at newName and not at isNewCustomer, so a name left behind would still
      // pass as a customer.
      type({ newName: '', newPhone: '' });
    },
    submit: async () => {
      const fail = (text: string) => failure.tell(`Complaint "${draft.subject}"`, text);
      failure.clear();
      const problem = problemOf(draft, customer !== null);
      if (problem) return fail(problem);
      const json = ticketBody(draft, customer);
      // The business name joins the record that holdsAll compares with the list; the request
      // itself posts json without it.
      const sent = await sendNew(
        { ...json, businessName: customer ? readText(customer.businessName) : json.customerName },
        () => request<{ id?: string } | null>('/complaints', { json }),
      );
      if (sent.ok) {
        const id = sent.row?.id ?? readText(sent.body?.id);
        // A ticket that was stored without a word of its own stands on the board.
        await leadOn(id ? `/complaints/${encodeURIComponent(id)}` : '/complaints');
      } else if (sent.arrived) {
        fail(
          `Your first try has arrived as ${sent.arrived.ticketNumber}. What you have changed since hasn't been sent: create it as another ticket, or go back to the board.`,
        );
      } else if (sent.isLost) fail(`${failureText(sent, '')} The board shows whether it is there.`);
      else fail(failureBesideBars(sent, 'Could not create ticket'));
    },
  };
}

export type NewTicket = ReturnType<typeof useNewTicket>;

/** What keeps a ticket from being sent, or null. */
export function problemOf({ newName, subject, description }: TicketDraft, hasCustomer: boolean): string | null {
  // The first problem wins. Without a customer, a newName of "  " trims to nothing and is reported
  // before an empty subject.
  if (!hasCustomer && newName.trim() === '') return 'Select a customer, or add one below';
  if (subject.trim() === '') return 'Subject is required';
  return description.trim() === '' ? 'Description is required' : null;
}

type TicketBody = Pick<TicketDraft, 'channel' | 'category' | 'priority' | 'subject' | 'description'> & {
  customerId?: string;
  orderId?: string;
  customerName?: string;
  customerPhone?: string;
};

/**
 * A chosen customer wins over a typed name, and an order is sent only along with a customer. Texts
 * are trimmed, and an optional one that ends up empty becomes undefined: a newPhone of "  " gives
 * no customerPhone.
 */
export function ticketBody(draft: TicketDraft, customer: Pick<DirectoryCustomer, 'id'> | null): TicketBody {
  const { newName, newPhone, orderId, channel, category, priority, subject, description } = draft;
  return {
    ...(customer
      ? { customerId: customer.id, orderId: orderId || undefined }
      : { customerName: newName.trim(), customerPhone: newPhone.trim() || undefined }),
    channel,
    category,
    priority,
    subject: subject.trim(),
    description: description.trim(),
  };
}

/** With the name by which the ticket will call its customer. */
type SentTicket = TicketBody & { businessName: string | undefined };

const BOARD = { reload: () => readRows('/complaints', readTickets) };

/** The board's list tells only a part, so the ticket itself is read as well. */
async function holdsAll(listed: ListedTicket, sent: SentTicket): Promise<boolean | undefined> {
  const isAlike =
    listed.subject === sent.subject &&
    listed.category === sent.category &&
    listed.priority === sent.priority &&
    listed.customer.businessName === sent.businessName &&
    Boolean(listed.order) === Boolean(sent.orderId);
  // The cheap comparison comes first, so that only a likely row costs a request. Of the order just
  // its presence is compared, as the list has its number and the draft its id.
  if (!isAlike) return false;
  const answer = await request<ComplaintTicket>(`/complaints/${encodeURIComponent(listed.id)}`, { on401: 'refuse' });
  // Undefined means that it couldn't be found out, which is not the same as false, a ticket that
  // differs.
  return answer.ok ? answer.body?.description === sent.description && answer.body.channel === sent.channel : undefined;
}
