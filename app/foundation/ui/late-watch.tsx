import { useEffect } from 'react';
import { watchDoubleClicks } from './double-clicks.ts';
import { watchMovedRows } from './moved-rows.ts';
import { watchTabKey } from './tab-round.ts';

/** What watches over all pages, and may begin a moment after them. */
export function LateWatch() {
  useEffect(watchDoubleClicks, []);
  useEffect(watchMovedRows, []);
  useEffect(watchTabKey, []);
  return null;
}
