/*
 * Checks against three made-up contacts whom the filters find and which agents and tags are
 * offered.
 */
import { expect, test } from 'vitest';
import { agentChoices, filterContacts, NO_FILTERS, tagChoices } from './filters.ts';
import type { NotContactedContact } from './records.ts';

const contact = (fields: Partial<NotContactedContact>): NotContactedContact => ({
  id: '',
  leadId: null,
  name: '',
  phone: '',
  agentId: null,
  agentName: null,
  tagRaw: null,
  createdOnAt: null,
  lastActiveAt: null,
  status: 'NEW',
  nextFollowUp: null,
  ...fields,
});

/**
 * Reckoned from the clock, 86,400,000 ms or one day back, so it is overdue whenever the tests run.
 */
const yesterday = { scheduledAt: new Date(Date.now() - 86_400_000).toISOString() };
const CONTACTS = [
  contact({
    id: 'kiran',
    name: 'Kiran Silks',
    phone: '+91 98200 11111',
    agentId: 'u2',
    agentName: 'Ritu',
    tagRaw: 'Expo',
  }),
  contact({
    id: 'mohan',
    name: 'Mohan',
    phone: '9820022222',
    agentId: 'u1',
    agentName: 'Neha',
    nextFollowUp: yesterday,
  }),
  contact({ id: 'tara', name: 'Tara', phone: '9700033333', agentId: 'u9', status: 'LOST', tagRaw: 'Diwali' }),
];

// `98200` finds two: it stands before the space in `+91 98200 11111` and at the start of
// `9820022222`. `Expo` with `mohan` finds nobody, because all filters must hold and Mohan has no
// tag.
test.each([
  [{ search: ' KIRAN ' }, ['kiran']],
  [{ search: '98200' }, ['kiran', 'mohan']],
  [{ search: 'ritu' }, ['kiran']],
  [{ search: 'diwali' }, ['tara']],
  [{ agent: 'u1' }, ['mohan']],
  [{ status: 'LOST' }, ['tara']],
  [{ tag: 'Expo', search: 'mohan' }, []],
  [{ isOverdue: true }, ['mohan']],
])('%j finds %j', (filters, found) => {
  expect(filterContacts(CONTACTS, { ...NO_FILTERS, ...filters }).map(({ id }) => id)).toEqual(found);
});

// The contacts are passed twice to show that a choice comes once. Tara's agent `u9` has no name
// and is left out.
test('agents and tags to choose from are those of the contacts, by name', () => {
  expect(agentChoices([...CONTACTS, ...CONTACTS]).map(({ label }) => label)).toEqual(['Neha', 'Ritu']);
  expect(tagChoices([...CONTACTS, ...CONTACTS]).map(({ label }) => label)).toEqual(['Diwali', 'Expo']);
});
