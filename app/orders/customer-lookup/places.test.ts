/*
 * Checks the order, the merging and the limit of `rankCities` with made-up post offices.
 */
import { expect, test } from 'vitest';
import { rankCities } from './places.ts';

const office = (Name: string, District: string, State = 'Bihar') => ({ Name, District, State });

test('exact names come first, an office counts once, and no more than twelve are shown', () => {
  const offices = [
    office('New Gaya', 'Patna'),
    office('Gayaghat', 'Patna'),
    office('Gaya (GAYA)', 'Gaya'),
    office('gaya', 'Gaya'),
    office('Bodh', 'Gaya'),
    ...Array.from({ length: 20 }, (_, index) => office(`Old Gaya ${index}`, 'Patna')),
  ];
  // Both spellings of Gaya become one place, and Bodh ranks with it by its district. Gayaghat
  // begins with the text, New Gaya only contains it. The 24 places are cut to 12.
  const cities = rankCities(offices, 'gaya').map(({ name }) => name);
  expect(cities.slice(0, 4)).toEqual(['Gaya', 'Bodh', 'Gayaghat', 'New Gaya']);
  expect(cities).toHaveLength(12);
});
