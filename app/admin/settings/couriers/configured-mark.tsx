/*
 * Marks a platform as configured, or shows the caller's `otherwise` text.
 */
import { Check } from 'lucide-react';

type ConfiguredMarkProps = { isConfigured: boolean | undefined; otherwise?: string };

/** Whether the service holds credentials of a platform. */
export function ConfiguredMark({ isConfigured, otherwise }: ConfiguredMarkProps) {
  // An undefined flag counts as not configured; without an `otherwise` text nothing is drawn.
  if (!isConfigured) return otherwise ? <span className="text-slate-500 text-xs">{otherwise}</span> : null;
  return (
    <span className="inline-flex items-center gap-1 text-green-800 text-xs">
      <Check className="size-3.5" aria-hidden /> Configured
    </span>
  );
}
