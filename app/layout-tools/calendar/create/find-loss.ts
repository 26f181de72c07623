import { type CalendarAsset, type CalendarConfig, type CalendarRecord, calendarSlots } from '../records.ts';

type Loss = {
  /** Empty where nothing is lost. */
  question: string;
  /** The designs of the dates that go. The service deletes only what has no place any more, and they would still have one. */
  dates: CalendarAsset[];
};

/** What a stored calendar loses by a new configuration. */
export function findLoss({ config, assets }: Pick<CalendarRecord, 'config' | 'assets'>, next: CalendarConfig): Loss {
  const slots = calendarSlots(next);
  const dates = next.leaves === config.leaves ? [] : assets.filter(({ slot }) => slot.startsWith('dates:'));
  const others = assets.filter((asset) => !slots.includes(asset.slot) && !dates.includes(asset)).length;
  const lost = [
    dates.length > 0 &&
      `${dates.length} dates design(s) (made for ${config.leaves} leaves: with ${next.leaves} each page has other months)`,
    others > 0 && `${others} uploaded image(s) (pages or sections no longer in the calendar)`,
  ].filter(Boolean);
  const question = lost.length > 0 ? `These settings drop ${lost.join(' and ')}. They will be deleted. Continue?` : '';
  return { question, dates };
}
