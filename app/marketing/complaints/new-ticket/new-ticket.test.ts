/*
 * Checks how a draft becomes the body of a new ticket, and which problem holds a draft back.
 */
import { expect, test } from 'vitest';
import { problemOf, type TicketDraft, ticketBody } from './use-new-ticket.ts';

const draft: TicketDraft = {
  newName: ' Sita Prints ',
  newPhone: ' ',
  orderId: 'order-1',
  channel: 'CALL',
  category: 'OTHER',
  priority: 'LOW',
  subject: ' Late ',
  description: 'Two days',
};

test('a customer of the directory goes by the id, a new one by name', () => {
  expect(ticketBody(draft, { id: 'customer-1' })).toMatchObject({ customerId: 'customer-1', orderId: 'order-1' });
  expect(ticketBody(draft, { id: 'customer-1' })).not.toHaveProperty('customerName');
  // Going through JSON drops undefined fields, as sending would. The blank phone is gone, and so
  // is order-1, though the draft holds it.
  expect(JSON.parse(JSON.stringify(ticketBody(draft, null)))).toEqual({
    customerName: 'Sita Prints',
    channel: 'CALL',
    category: 'OTHER',
    priority: 'LOW',
    subject: 'Late',
    description: 'Two days',
  });
});

// The first three rows blank one field each. The last changes nothing and passes without a picked
// customer, since the draft has a name.
test.each([
  [{ newName: ' ' }, false, 'Select a customer, or add one below'],
  [{ subject: ' ' }, true, 'Subject is required'],
  [{ description: '' }, true, 'Description is required'],
  [{}, false, null],
])('with %j: %s', (part, hasCustomer, problem) => {
  expect(problemOf({ ...draft, ...part }, hasCustomer)).toBe(problem);
});
