import { useState } from 'react';
import { useNavigate } from 'react-router';
import { findCustomers } from '#app/business/customers/customer-search.ts';
import type { DirectoryCustomer } from '#app/business/customers/customers.ts';
import { wasJustSent } from '#app/foundation/service/just-sent.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { failureText, request, settleLostWrite } from '#app/foundation/service/request.ts';
import { forgetUnsaved, useLeaveGuard } from '#app/foundation/ui/use-leave-guard.ts';
import { useLookup } from '#app/foundation/ui/use-lookup.ts';
import { readTickets } from '#app/marketing/complaints/read-tickets.ts';
import type { ComplaintTicket } from '#app/marketing/complaints/records.ts';

const FEWEST_LETTERS = 2;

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
  const navigate = useNavigate();
  const [search, setSearch] = useState('');
  const [customer, setCustomer] = useState<DirectoryCustomer | null>(null);
  const [isNewCustomer, setIsNewCustomer] = useState(false);
  const [draft, setDraft] = useState(EMPTY);
  const [error, setError] = useState<string | null>(null);
  const lookup = useLookup<DirectoryCustomer>({
    ask: (query, signal) => findCustomers(query, 'limit=20', { signal }),
    waitMs: 300,
  });
  useLeaveGuard(`${draft.subject}${draft.description}` !== '', "This ticket hasn't been created yet.");
  const type = (part: Partial<TicketDraft>) => setDraft((latest) => ({ ...latest, ...part }));

  return {
    draft,
    type,
    error,
    search,
    lookup,
    find: (text: string) => {
      setSearch(text);
      if (text.trim().length < FEWEST_LETTERS) lookup.clear();
      else lookup.search(text);
    },
    customer,
    pick: (picked: DirectoryCustomer | null) => {
      setCustomer(picked);
      setSearch('');
      lookup.clear();
      type({ orderId: '' });
    },
    isNewCustomer,
    /** Takes over what was searched for in vain. */
    addCustomer: () => {
      setIsNewCustomer(true);
      type({ newName: search, orderId: '' });
      setSearch('');
      lookup.clear();
    },
    dropNewCustomer: () => {
      setIsNewCustomer(false);
      type({ newName: '', newPhone: '' });
    },
    submit: async () => {
      const problem = problemOf(draft, customer !== null);
      setError(problem);
      if (problem) return;
      const answer = await request<{ id?: string } | null>('/complaints', { json: ticketBody(draft, customer) });
      const id = answer.ok ? readText(answer.body?.id) : answer.isLost ? await findSent(draft, customer) : undefined;
      if (id && !answer.ok) settleLostWrite();
      // A ticket that was stored without a word of its own stands on the board. The form rests until its page has come.
      if (answer.ok || id) {
        forgetUnsaved();
        // Back leads to the board, not to an empty form.
        await navigate(id ? `/complaints/${encodeURIComponent(id)}` : '/complaints', { replace: true });
      } else if (answer.isLost) setError(`${failureText(answer, '')} The board shows whether it is there.`);
      else if (answer.status !== null) setError(answer.message || 'Could not create ticket');
    },
  };
}

export type NewTicket = ReturnType<typeof useNewTicket>;

/** What keeps a ticket from being sent, or null. */
export function problemOf({ newName, subject, description }: TicketDraft, hasCustomer: boolean): string | null {
  if (!hasCustomer && newName.trim() === '') return 'Select a customer, or add one below';
  if (subject.trim() === '') return 'Subject is required';
  return description.trim() === '' ? 'Description is required' : null;
}

export function ticketBody(draft: TicketDraft, customer: Pick<DirectoryCustomer, 'id'> | null) {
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

/** The id of a ticket whose answer got lost, if it has arrived. */
async function findSent(draft: TicketDraft, customer: DirectoryCustomer | null): Promise<string | undefined> {
  const answer = await request<ComplaintTicket[]>('/complaints', { on401: 'refuse' });
  if (!answer.ok || !Array.isArray(answer.body)) return undefined;
  const name = customer ? readText(customer.businessName) : draft.newName.trim();
  return readTickets(answer.body).find(
    (ticket) =>
      ticket.subject === draft.subject.trim() && ticket.customer.businessName === name && wasJustSent(ticket.createdAt),
  )?.id;
}
