import type { LucideIcon } from 'lucide-react';
import type { ComponentType } from 'react';

type MarkProps = { emoji: string; Icon: LucideIcon | ComponentType<{ className?: string }> };

/** A mark beside a text: an emoji on the desk, and an icon in reach of a finger. */
export function Mark({ emoji, Icon }: MarkProps) {
  return (
    <span aria-hidden className="inline-flex items-center">
      <span className="phone:hidden touch:hidden">{emoji}</span>
      <Icon className="hidden size-4 phone:block touch:block" />
    </span>
  );
}
