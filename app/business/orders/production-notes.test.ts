/*
 * Checks that the writer and the reader of the notes line agree on its keys and commas. An empty
 * paper leaves out its whole part, and a missing key or null notes read as an empty text.
 */
import { expect, test } from 'vitest';
import { readProductionNote, writeProductionNotes } from './production-notes.ts';

test('a line reads back as it was written, without the paper that it lacks', () => {
  const notes = writeProductionNotes({ sizeInches: '3.5 x 2', gsm: 300, paperType: '', sides: 'DOUBLE_SIDE' });
  expect(notes).toBe('Size: 3.5 x 2, GSM: 300, Sides: DOUBLE_SIDE');
  expect(readProductionNote(notes, 'Size')).toBe('3.5 x 2');
  expect(readProductionNote(notes, 'GSM')).toBe('300');
  expect(readProductionNote(notes, 'Paper')).toBe('');
  expect(readProductionNote(null, 'Sides')).toBe('');
});
