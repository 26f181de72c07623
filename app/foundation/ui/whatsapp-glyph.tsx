import type { ComponentProps } from 'react';

/** The messenger's mark: a handset in a speech bubble. It is drawn like the icons around it, which lack it. */
export function WhatsAppGlyph(props: ComponentProps<'svg'>) {
  return (
    <svg
      viewBox="0 0 24 24"
      fill="none"
      stroke="currentColor"
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
      aria-hidden="true"
      {...props}
    >
      <path d="M3 21l1.7-4.6A9 9 0 1 1 8 19.6z" />
      <path
        d="M9 8.5c-.6 3.600 2.900 7.100 6.500 6.500l.5-1.800-2-1-1 .8a4.500 4.500 0 0 1-2-2l.8-1-1-2z"
        fill="currentColor"
        strokeWidth={0.8}
      />
    </svg>
  );
}
