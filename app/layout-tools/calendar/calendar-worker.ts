/*
 * Gathers the four print functions in one object and serves them through serveWork.
 */
import { serveWork } from '#app/layout-tools/image-kit/serve-work.ts';
import { printPage, printSection, writePdf, writeZip } from './print-work.ts';

const calendarWork = { printSection, writePdf, printPage, writeZip };
/**
 * Taken from the object itself, so it follows each change there.
 */
export type CalendarWork = typeof calendarWork;

serveWork(calendarWork);
