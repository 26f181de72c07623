import { askQuestion } from './message-box.ts';

type Value = {
  /** Each in words, empty where there is none: on the screen since the own one was begun, which may be several, and now. */
  shown: string | readonly string[];
  latest: string;
  own: string;
  /** Names it, where one may be at the next row by the time of the question: "the rate of Letterheads". */
  what?: string;
};

/**
 * Asks before a single value takes the place of one that somebody else has set since the screen was loaded; at once true
 * where nobody has, or has set the same. `latest` is read just before:
 *
 *     const { data, isSuccess } = await rates.reloadIfOld();
 *     if (!isSuccess || !(await mayReplace({ shown, latest: rateIn(data), own }))) return;
 */
export async function mayReplace({ shown, latest, own, what = 'this' }: Value): Promise<boolean> {
  if ([shown, own].flat().includes(latest)) return true;
  const now = latest ? `Somebody has set ${what} to ${latest}` : `Somebody has emptied ${what}`;
  return askQuestion(`${now} since you saw it. Replace it${own && ` with ${own}`}?`, {
    title: 'Changed meanwhile',
    yes: 'Replace',
  });
}
