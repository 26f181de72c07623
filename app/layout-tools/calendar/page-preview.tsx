/*
 * Shows a calendar page on a canvas whose longer side is `maxPx`, or a line of text while the
 * config is invalid. The drawing is left to drawCalendarPage, which takes its scale from the
 * canvas's width.
 */
import { useLayoutEffect, useRef } from 'react';
import { drawCalendarPage, type PageImages } from './draw-page.ts';
import { validateCalendarConfig } from './page-layout.ts';
import { type CalendarConfig, type CalendarRenderOptions, DEFAULT_RENDER_OPTIONS } from './records.ts';

const NO_IMAGES: PageImages = {};

type CalendarPagePreviewProps = {
  config: CalendarConfig;
  images?: PageImages;
  /** Its longer side. */
  maxPx?: number;
  options?: CalendarRenderOptions;
};

/** A page as it prints. */
export function CalendarPagePreview({
  config,
  images = NO_IMAGES,
  maxPx = 360,
  options = DEFAULT_RENDER_OPTIONS,
}: CalendarPagePreviewProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const isValid = !validateCalendarConfig(config);
  // Without a dependency list it runs after every render: a canvas is cleared when its width or
  // height is set. As a layout effect, it draws before the browser paints. An invalid config has
  // no canvas, so nothing is drawn.
  useLayoutEffect(() => {
    const context = canvas.current?.getContext('2d');
    if (context) drawCalendarPage(context, config, images, options);
  });
  if (!isValid) return <p className="py-8 text-center text-slate-500">Preview appears once the sizes fit the page</p>;
  // A page of 12 by 18 inches at 360 px gets 20 px to the inch, so 240 by 360.
  const scale = maxPx / Math.max(config.pageWidthIn, config.pageHeightIn);
  return (
    <canvas
      ref={canvas}
      width={Math.max(1, Math.round(config.pageWidthIn * scale))}
      height={Math.max(1, Math.round(config.pageHeightIn * scale))}
      role="img"
      aria-label="Preview of the page"
      className="mx-auto h-auto max-w-full border border-slate-300 bg-white"
    />
  );
}
