/*
 * Draws the way of a certificate batch as a numbered row of steps and marks the current one. A
 * single list gives the order, the labels and the type of the step names.
 */
import { Fragment } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';

/**
 * The order counts: the position in this list gives a step its number and decides whether it looks
 * done, current or still to come. `as const` keeps the names literal, or the type below would
 * widen to any string.
 */
const CERTIFICATE_STEPS = [
  { step: 'templates', label: 'Template' },
  { step: 'editor', label: 'Fields' },
  { step: 'upload', label: 'Upload' },
  { step: 'mapping', label: 'Map & Validate' },
  { step: 'sheet', label: 'Sheet Settings' },
  { step: 'generate', label: 'Generate' },
] as const;

export type CertificateStep = (typeof CERTIFICATE_STEPS)[number]['step'];

/** Where the batch is on its way. The steps lead on by their own buttons. */
export function CertificateStepBar({ step: current }: { step: CertificateStep }) {
  // For 'upload' this is 2: the two steps before it turn amber, "3. Upload" gets the brand colour,
  // and the later ones stay grey.
  const at = CERTIFICATE_STEPS.findIndex(({ step }) => step === current);
  return (
    <ol aria-label="Steps" className="flex flex-wrap items-center gap-1.5 text-xs phone:gap-1">
      {CERTIFICATE_STEPS.map(({ step, label }, index) => (
        <Fragment key={step}>
          {index > 0 && (
            <li aria-hidden className="text-slate-500">
              →
            </li>
          )}
          <li
            aria-current={index === at ? 'step' : undefined}
            className={classNames(
              'rounded-full px-3 py-1 font-medium phone:px-2',
              index === at && 'bg-brand text-white',
              index < at && 'bg-amber-100 text-amber-900',
              index > at && 'bg-slate-100 text-slate-500',
            )}
          >
            {index + 1}. {label}
          </li>
        </Fragment>
      ))}
    </ol>
  );
}
