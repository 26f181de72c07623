/*
 * Keeps a calendar as the text of its input boxes, and turns it into the numeric config and back.
 * configOf reads the text into numbers, and formOf fills the boxes from a record. Nothing is
 * refused here: text that is no number becomes NaN, which validateCalendarConfig turns down.
 */
import {
  adLayoutFor,
  type CalendarConfig,
  type CalendarLeaves,
  type CalendarRecord,
  type CalendarSize,
} from './records.ts';

/** A calendar as it is typed. */
export type CalendarForm = {
  name: string;
  sizeName: string;
  pageW: string;
  pageH: string;
  /** Of all sides. */
  margin: string;
  /**
   * Decides what configOf reads: the four sides below when true, `margin` alone when false.
   */
  perSide: boolean;
  mTop: string;
  mRight: string;
  mBottom: string;
  mLeft: string;
  leaves: CalendarLeaves;
  adLayout: string;
  headerH: string;
  topH: string;
  bottomH: string;
  sideW: string;
};

export const NEW_CALENDAR: CalendarForm = {
  name: '',
  sizeName: '',
  pageW: '',
  pageH: '',
  margin: '0.25',
  perSide: false,
  mTop: '0.25',
  mRight: '0.25',
  mBottom: '0.25',
  mLeft: '0.25',
  leaves: 6,
  adLayout: 'HEADER_TOP_BOTTOM_SIDE',
  headerH: '1.75',
  topH: '2.4',
  bottomH: '2.4',
  sideW: '2.8',
};

export function withSize({ name, widthIn, heightIn }: CalendarSize) {
  return { sizeName: name, pageW: String(widthIn), pageH: String(heightIn) };
}

/**
 * Fills the four sides too, so that a change to `perSide` starts from the common margin.
 */
export function withMargin(margin: string) {
  return { margin, mTop: margin, mRight: margin, mBottom: margin, mLeft: margin };
}

export function configOf(form: CalendarForm): CalendarConfig {
  const { header, side } = adLayoutFor(form.adLayout);
  const [top, right, bottom, left] = (
    form.perSide
      ? [form.mTop, form.mRight, form.mBottom, form.mLeft]
      : [form.margin, form.margin, form.margin, form.margin]
  ).map(readInches) as [number, number, number, number];
  return {
    sizeName: form.sizeName,
    pageWidthIn: readInches(form.pageW),
    pageHeightIn: readInches(form.pageH),
    margins: { top, right, bottom, left },
    leaves: form.leaves,
    adLayout: form.adLayout,
    headerHeightIn: header ? readInches(form.headerH) : 0,
    topHeightIn: readInches(form.topH),
    bottomHeightIn: readInches(form.bottomH),
    sideWidthIn: side ? readInches(form.sideW) : 0,
  };
}

/** An empty box is no number, and no 0 either. */
export function readInches(typed: string): number {
  // Number('') is 0, which would pass as a margin; NaN fails the comparisons in
  // validateCalendarConfig.
  return typed.trim() ? Number(typed) : Number.NaN;
}

/**
 * A header height or side width of 0, which configOf stores for a layout without that part, comes
 * back as NEW_CALENDAR's '1.75' or '2.8', so the box is filled if the layout changes. Margins of
 * 0.25, 0.5, 0.25 and 0.25 give `perSide` true, and `margin` the top's 0.25.
 */
export function formOf({ name, config }: CalendarRecord): CalendarForm {
  const { top, right, bottom, left } = config.margins;
  return {
    name,
    sizeName: config.sizeName,
    pageW: String(config.pageWidthIn),
    pageH: String(config.pageHeightIn),
    margin: String(top),
    perSide: [right, bottom, left].some((margin) => margin !== top),
    mTop: String(top),
    mRight: String(right),
    mBottom: String(bottom),
    mLeft: String(left),
    leaves: config.leaves,
    adLayout: config.adLayout,
    headerH: String(config.headerHeightIn || NEW_CALENDAR.headerH),
    topH: String(config.topHeightIn),
    bottomH: String(config.bottomHeightIn),
    sideW: String(config.sideWidthIn || NEW_CALENDAR.sideW),
  };
}
