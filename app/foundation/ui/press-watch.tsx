import { useEffect } from 'react';
import { watchDoubleClicks } from './double-clicks.ts';
import { watchMovedRows } from './moved-rows.ts';

/** Keeps presses from what nobody aimed at. Stands once around all pages. */
export function PressWatch() {
  useEffect(watchDoubleClicks, []);
  useEffect(watchMovedRows, []);
  return null;
}
