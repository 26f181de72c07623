/*
 * Mounts the page-wide watchers as effects of one component that draws nothing, so they start
 * after it mounts and stop with it.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { watchDoubleClicks } from '#app/foundation/ui/presses/double-clicks.ts';
import { watchPressed } from '#app/foundation/ui/presses/hold-pressed.ts';
import { watchNewcomers } from '#app/foundation/ui/presses/newcomers.ts';
import { watchFinding } from './finding.ts';
import { watchPrinting } from './printing.ts';
import { useScrollBack } from './scroll-back.ts';
import { watchTabKey } from './tab-key.ts';
import { watchTableWheel } from './table-wheel.ts';
import { watchBack } from './watch-back.ts';
import { watchOutage } from './watch-outage.ts';
import { watchReturn } from './watch-return.ts';

/** What watches over all pages, and may begin a moment after them. */
export function LateWatch() {
  const client = useQueryClient();
  // What a watcher returns is its clean-up, which React runs on unmount. The empty list keeps
  // redraws from starting it again.
  useEffect(watchBack, []);
  useEffect(watchDoubleClicks, []);
  useEffect(watchFinding, []);
  useEffect(watchNewcomers, []);
  useEffect(watchPressed, []);
  useEffect(watchPrinting, []);
  // React calls effects without arguments, hence the wrapper; another client starts this watch
  // anew.
  useEffect(() => watchOutage(client), [client]);
  useEffect(() => watchReturn(client), [client]);
  useEffect(watchTabKey, []);
  useEffect(watchTableWheel, []);
  // Reads the router's context, and its location redraws this component with each page.
  useScrollBack();
  return null;
}
