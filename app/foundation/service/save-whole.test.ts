/*
 * Checks how own edits are merged into a record that others may have changed, and how saving it
 * copes with failed reads and lost answers. The table feeds `layEdits` directly, with no request.
 * The later tests go through `save`, where reads run over the stubbed `fetch` and writes go to the
 * `write` mock, so each of them sets what `send` gives before it saves.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Answer } from './request.ts';
import { layEdits, saveWhole } from './save-whole.ts';

const paper = { id: 'paper', label: 'Paper', required: false };
const finish = { id: 'finish', label: 'Finish', required: false };
const foil = { id: 'foil', label: 'Foil', required: true };

test.each<[string, { before: unknown; edited: unknown; latest: unknown; whole: unknown }]>([
  [
    'another field, also one unknown here',
    {
      before: { plate: 350, punch: 2, paper: { a: 1, b: 2 } },
      edited: { plate: 350, punch: 3, paper: { a: 1, b: 5 } },
      latest: { plate: 420, punch: 2, paper: { a: 9, b: 2 }, gst: 18 },
      whole: { plate: 420, punch: 3, paper: { a: 9, b: 5 }, gst: 18 },
    },
  ],
  [
    'an entry added or removed, while others were removed and added here',
    {
      before: { a: 1, b: 2, c: 3 },
      edited: { a: 1, b: 2, d: 4 },
      latest: { b: 2, c: 3, e: 5 },
      whole: { b: 2, d: 4, e: 5 },
    },
  ],
  [
    'one row of a list, while its neighbour was edited here',
    {
      before: [paper, finish],
      edited: [finish, { ...paper, label: 'Stock' }],
      latest: [{ ...paper, required: true }, finish, foil],
      whole: [finish, { id: 'paper', label: 'Stock', required: true }, foil],
    },
  ],
  [
    'a row taken away, unless it was edited here',
    {
      before: [paper, finish, foil],
      edited: [{ ...paper, label: 'Stock' }, finish],
      latest: [foil],
      whole: [{ ...paper, label: 'Stock' }],
    },
  ],
  [
    'nothing, but an earlier save has stored the new row after all',
    {
      before: [paper],
      edited: [paper, { id: '', label: 'Foil', required: true }],
      latest: [paper, foil],
      whole: [paper, foil],
    },
  ],
  ['entries without a name', { before: ['a', 'b'], edited: ['a'], latest: ['a', 'b', 'c'], whole: ['a', 'c'] }],
])('own edits are laid over what someone else changed: %s', (_, { before, edited, latest, whole }) => {
  // `edited` comes first here and `before` second. Where `latest` is `[foil]`, the edited `paper`
  // stays, the untouched `finish` is dropped, and `foil` isn't taken for an addition because
  // `before` has it. The row with the empty id is matched by its other fields, so `foil` comes out
  // once.
  expect(layEdits(edited, before, latest)).toEqual(whole);
});

const send = vi.fn<typeof fetch>();
const write = vi.fn(async (_: object): Promise<Answer<null>> => ({ ok: true, status: 200, body: null }));

beforeEach(() => {
  vi.stubGlobal('fetch', send);
  vi.stubGlobal('navigator', { onLine: true });
  write.mockClear();
});

const save = (edited: { plate: number | string } = { plate: 380 }) =>
  saveWhole({
    path: '/rates',
    // Destructuring throws on a null body, which `readLatest` turns into a failed read, so `write`
    // isn't reached.
    accept: ({ rates }: { rates: object }) => ({ ...rates }),
    before: { plate: 350 },
    edited,
    write,
  });

test('a write whose answer got lost is done when the record says so', async () => {
  const stored = { plate: 350 };
  send.mockImplementation(async () => Response.json({ rates: stored }));
  const silence = { ok: false, status: null, body: null, message: '', statusText: '', isLost: true } as const;
  write.mockResolvedValueOnce(silence);
  // The second read still shows 350 where the edit asks for 380, so the write's own answer comes
  // back, the very same object.
  expect(await save()).toBe(silence);
  write.mockImplementationOnce(async (whole) => {
    Object.assign(stored, whole);
    return silence;
  });
  expect(await save()).toMatchObject({ ok: true, whole: { plate: 380 } });

  write.mockImplementationOnce(async () => {
    stored.plate = 1380.5;
    return silence;
  });
  // `isAlike` takes the typed text and the stored number for equal, and `whole` carries the number
  // from the second read, not the text.
  expect(await save({ plate: '1,380.50' })).toMatchObject({ ok: true, whole: { plate: 1380.5 } });
});

test('a record is read before it is written, and not written without', async () => {
  send.mockImplementation(async () => Response.json({ rates: { plate: 350, punch: 2 } }));
  expect(await save()).toMatchObject({ ok: true, whole: { plate: 380, punch: 2 } });
  expect(write).toHaveBeenCalledExactlyOnceWith({ plate: 380, punch: 2 });

  const unreadable = async () => Response.json(null);
  const silence = async () => Promise.reject(new TypeError('Failed to fetch'));
  for (const service of [unreadable, silence, async () => new Response('', { status: 500 })]) {
    send.mockImplementation(service);
    expect(await save()).toMatchObject({ ok: false, isLost: false });
  }
  // This is still the one call from the first save: none of the three failed reads led to a write.
  expect(write).toHaveBeenCalledTimes(1);
});

test('without an edit nothing is written, and one goes on from what is stored by now', async () => {
  send.mockImplementation(async () => Response.json({ rates: { plate: 420 } }));
  // Equal `edited` and `before` end the save after the read, so the 420 stored by now is returned
  // rather than the 350 on the screen.
  expect(await save({ plate: 350 })).toMatchObject({ ok: true, whole: { plate: 420 } });
  expect(write).not.toHaveBeenCalled();
});
