/*
 * Wipes the text off the receipt and then writes it again, from the top.
 */
import { animatedIcon } from '#app/icons/motion/animated-icon.tsx';
import { RECEIPT } from '#app/icons/motion/outlines.ts';
import type { Part } from '#app/icons/motion/part.ts';

/**
 * Lines leave in reverse: the 2 is the highest order, so the last line goes at once and the first
 * after 0.12 seconds.
 */
const textLine = (order: number, path: string): Part => ({
  path,
  hidden: { length: 0, duration: 0.2, ease: 'linear', delay: 0.06 * (2 - order) },
  visible: { length: 1, duration: 0.35, ease: 'linear', delay: 0.1 * order },
});

export const ReceiptTextIcon = animatedIcon(
  'ReceiptTextIcon',
  { parts: [RECEIPT, textLine(0, 'M8 8h6'), textLine(1, 'M8 12h8'), textLine(2, 'M8 16h5')] },
  (run) => ({
    async start() {
      await run('hidden');
      run('visible');
    },
    // Ends in `visible`, since a stop may come while the lines are hidden.
    stop: () => run('visible'),
  }),
);
