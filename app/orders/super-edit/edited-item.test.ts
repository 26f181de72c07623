/*
 * Checks the way of an edited order item: what a new product changes in it, what is sent, which
 * quantities are refused and what the user is told after saving. The tests vary one `item`, read
 * through `readItemDetail` as the form does it.
 */
import { expect, test } from 'vitest';
import type { OrderProduct } from '#app/business/products/products.ts';
import { findProblems, itemBody, savedText, withProduct } from './edited-item.ts';
import { type ItemDetail, readItemDetail } from './records.ts';

/**
 * Reading makes quantity and rate texts, but leaves a numeric `gsm` a number. That is why 300 is
 * expected below as a number and a typed '350' as text.
 */
const item = readItemDetail({
  orderNo: 'QV-1',
  productId: 'card',
  quantity: 1000,
  unitPrice: 1.5,
  size: '3.5x2',
  gsm: 300,
  paper: 'Art Matt',
  sides: 'SINGLE_SIDE',
} as ItemDetail).edited;

test('a product brings only the details that it has', () => {
  const product = { id: 'bag', sizeInches: '10x12', gsm: 0, paperType: '', sides: 'DOUBLE_SIDE' } as OrderProduct;
  expect(withProduct(item, product)).toEqual({ ...item, productId: 'bag', size: '10x12', sides: 'DOUBLE_SIDE' });
});

test('what is empty is left out, and a rate of 0 is a rate', () => {
  // The round trip through JSON drops keys that are undefined, so the comparison sees what would
  // really be sent.
  const sent = (change: Partial<typeof item>) => JSON.parse(JSON.stringify(itemBody({ ...item, ...change })));
  expect(sent({ unitPrice: '' })).toEqual({
    productId: 'card',
    quantity: 1000,
    size: '3.5x2',
    gsm: 300,
    paperType: 'Art Matt',
    sides: 'SINGLE_SIDE',
  });
  expect(sent({ unitPrice: '0', gsm: '350', quantity: '1,200', salesAgentId: 'neha' })).toMatchObject({
    unitPrice: 0,
    gsm: '350',
    quantity: 1200,
    salesAgentId: 'neha',
  });
});

// A text that holds no number counts as 0, so it fails `> 0` just as '0' and '-3' do.
test.each(['', '0', '-3', '.'])('a quantity of "%s" is refused', (quantity) => {
  expect(findProblems({ ...item, quantity })).toHaveLength(1);
});

test("who has changed nothing but the sales agent isn't told that accounts must approve again", () => {
  const agentOnly = { ...item, salesAgentId: 'neha' };
  expect(savedText({ agentOnly: true }, item, agentOnly)).toBe('Sales agent updated.');
  // The answer got lost, and the edit was found.
  expect(savedText(null, item, agentOnly)).toBe('Sales agent updated.');
  // With the agent set back, the quantity still differs from the opened item, so this is more than
  // a change of agent.
  expect(savedText(null, item, { ...agentOnly, quantity: '2000' })).toContain('re-approval');
  expect(savedText(null, item, item)).toBe('Nothing was changed.');
});
