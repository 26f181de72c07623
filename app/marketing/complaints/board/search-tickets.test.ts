/*
 * Runs the ticket search over two sample tickets, pairing each typed text with the ticket numbers
 * that should be left, in list order.
 */
import { expect, test } from 'vitest';
import type { ListedTicket } from '#app/marketing/complaints/records.ts';
import { searchTickets } from './search-tickets.ts';

/**
 * The cast allows samples with just the fields that the search reads; the second covers a ticket
 * without an order.
 */
const tickets = [
  {
    ticketNumber: 'CMP-1001',
    subject: 'Box arrived wet',
    customer: { businessName: 'Sita Prints' },
    order: { orderNumber: 'QV-77' },
  },
  { ticketNumber: 'CMP-1002', subject: 'Late', customer: { businessName: 'Lotus Dental Care' }, order: null },
] as ListedTicket[];

test.each([
  [' CMP-1001 ', ['CMP-1001']],
  ['Late', ['CMP-1002']],
  ['lotus', ['CMP-1002']],
  ['QV-7', ['CMP-1001']],
  ['cmp', ['CMP-1001', 'CMP-1002']],
  ['Nobody', []],
])('%j finds the tickets that hold it, in capitals or small letters', (search, numbers) => {
  expect(searchTickets(tickets, search).map(({ ticketNumber }) => ticketNumber)).toEqual(numbers);
});
