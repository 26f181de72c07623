/*
 * Brings calendars and sizes from the service into the shape that the rest of the code counts on.
 * Texts, lengths and lists go through tolerant readers, and an unknown leaf count or ad layout is
 * replaced by a known one. A calendar is kept even when its config has gaps, while a size without
 * a usable width and height is dropped.
 */
import { readAmount, readPlainList, readText } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { adLayoutFor, CALENDAR_LEAF_CHOICES, type CalendarRecord, type CalendarSize } from './records.ts';

export const readCalendars = (calendars: CalendarRecord[]): CalendarRecord[] => asList(calendars).map(readCalendar);

/** One that doesn't say how large it is can't be chosen. */
export function readSizes(sizes: CalendarSize[]): CalendarSize[] {
  return asList(sizes)
    .map(({ name, widthIn, heightIn }) => ({
      name: readText(name),
      widthIn: readLength(widthIn),
      heightIn: readLength(heightIn),
    }))
    .filter(({ widthIn, heightIn }) => widthIn > 0 && heightIn > 0);
}

function readCalendar({ id, name, config, assets }: CalendarRecord): CalendarRecord {
  // The type promises a config, but one that is absent is allowed for here and below, and yields
  // empty or default values.
  const margins = config?.margins;
  return {
    id,
    name: readText(name),
    config: {
      ...config,
      sizeName: readText(config?.sizeName),
      pageWidthIn: readLength(config?.pageWidthIn),
      pageHeightIn: readLength(config?.pageHeightIn),
      margins: {
        top: readLength(margins?.top),
        right: readLength(margins?.right),
        bottom: readLength(margins?.bottom),
        left: readLength(margins?.left),
      },
      // With the most pages no design is left out.
      leaves: CALENDAR_LEAF_CHOICES.find((leaves) => leaves === config?.leaves) ?? 6,
      adLayout: adLayoutFor(config?.adLayout).key,
      headerHeightIn: readLength(config?.headerHeightIn),
      topHeightIn: readLength(config?.topHeightIn),
      bottomHeightIn: readLength(config?.bottomHeightIn),
      sideWidthIn: readLength(config?.sideWidthIn),
    },
    assets: readPlainList(assets),
  };
}

/** In inches. The form asks for one that is 0. */
function readLength(value: unknown): number {
  // validateCalendarConfig refuses this 0 for the page's size and the top and bottom ads, but
  // takes it as a margin.
  return readAmount(value) ?? 0;
}
