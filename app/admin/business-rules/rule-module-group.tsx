import {
  ChevronDown,
  ChevronUp,
  CircleDollarSign,
  Factory,
  FlaskConical,
  type LucideIcon,
  Pencil,
  Shield,
  ShoppingCart,
  Trash2,
  Truck,
} from 'lucide-react';
import { useState } from 'react';
import { readText } from '#app/foundation/service/read-fields.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { keepFocus } from '#app/foundation/ui/windows/keep-focus.ts';
import { BUSINESS_RULE_MODULES, BUSINESS_RULE_SEVERITIES, type BusinessRule } from './records.ts';

type ModuleLook = { Glyph: LucideIcon; bar: string };

const SYSTEM_LOOK: ModuleLook = { Glyph: Shield, bar: 'bg-slate-100 text-slate-800' };

const LOOKS: Readonly<Record<string, ModuleLook>> = {
  ORDERS: { Glyph: ShoppingCart, bar: 'bg-blue-100 text-blue-900' },
  ACCOUNTS: { Glyph: CircleDollarSign, bar: 'bg-emerald-100 text-emerald-900' },
  PRODUCTION: { Glyph: Factory, bar: 'bg-orange-100 text-orange-900' },
  DISPATCH: { Glyph: Truck, bar: 'bg-purple-100 text-purple-900' },
};

type RuleModuleGroupProps = {
  module: string;
  rules: readonly BusinessRule[];
  isDeleting: (id: string) => boolean;
  onEdit: (rule: BusinessRule) => void;
  onDelete: (rule: BusinessRule) => void;
};

/** The rules of a module; a press on its header folds them. */
export function RuleModuleGroup({ module, rules, isDeleting, onEdit, onDelete }: RuleModuleGroupProps) {
  const [isFolded, setIsFolded] = useState(false);
  const { Glyph, bar } = LOOKS[module] ?? SYSTEM_LOOK;
  const label = BUSINESS_RULE_MODULES.find(({ value }) => value === module)?.label ?? 'System';
  const Chevron = isFolded ? ChevronDown : ChevronUp;
  return (
    <section aria-label={`${label} Module`} className="overflow-hidden rounded-xl border border-slate-200 bg-white">
      <h2>
        <button
          type="button"
          aria-expanded={!isFolded}
          onClick={() => setIsFolded(!isFolded)}
          className={classNames('flex w-full items-center gap-2 px-4 py-2.5 text-left font-semibold', bar)}
        >
          <Glyph className="size-5" aria-hidden />
          <span className="flex-1">{label} Module</span>
          <span className="font-normal text-xs">{rules.length === 1 ? '1 rule' : `${rules.length} rules`}</span>
          <Chevron className="size-4" aria-hidden />
        </button>
      </h2>
      {!isFolded && (
        <ul ref={keepFocus} className="divide-y divide-slate-100">
          {rules.map((rule) => (
            <RuleRow
              key={rule.id}
              rule={rule}
              isDeleting={isDeleting(rule.id)}
              onEdit={() => onEdit(rule)}
              onDelete={() => onDelete(rule)}
            />
          ))}
        </ul>
      )}
    </section>
  );
}

type RuleRowProps = { rule: BusinessRule; isDeleting: boolean; onEdit: () => void; onDelete: () => void };

function RuleRow({ rule, isDeleting, onEdit, onDelete }: RuleRowProps) {
  return (
    <li className={classNames('flex items-start gap-2 px-4 py-3 phone:px-3', !rule.active && 'text-slate-500')}>
      <div className="flex min-w-0 flex-1 flex-col gap-1.5">
        <div className="flex flex-wrap items-center gap-2">
          <code className="rounded bg-slate-100 px-1.5 py-0.5 text-xs">{readText(rule.ruleCode)}</code>
          <SeverityBadge severity={readText(rule.severity)} />
          {!rule.active && <Badge>INACTIVE</Badge>}
        </div>
        <p className="break-words font-semibold">{readText(rule.title)}</p>
        <p className="break-words">{readText(rule.description)}</p>
        <p className="break-words rounded-lg bg-slate-50 px-3 py-2 text-slate-600">Example: {readText(rule.example)}</p>
        {rule.testedBy && (
          <p className="flex items-center gap-1.5 break-all font-mono text-slate-500 text-xs">
            <FlaskConical className="size-3.5 shrink-0" aria-hidden />
            {readText(rule.testedBy)}
          </p>
        )}
      </div>
      <IconButton label={`Edit rule ${readText(rule.ruleCode)}`} title="Edit rule" onClick={onEdit}>
        <Pencil className="size-4" aria-hidden />
      </IconButton>
      <IconButton
        label={`Delete rule ${readText(rule.ruleCode)}`}
        title="Delete rule"
        disabled={isDeleting}
        onClick={onDelete}
      >
        <Trash2 className="size-4" aria-hidden />
      </IconButton>
    </li>
  );
}

/** The code after a dot, in the severity's colour. */
function SeverityBadge({ severity }: { severity: string }) {
  const tone = BUSINESS_RULE_SEVERITIES[severity as keyof typeof BUSINESS_RULE_SEVERITIES]?.tone;
  return (
    <Badge tone={tone}>
      <span className="size-1.5 rounded-full bg-current" aria-hidden /> {severity}
    </Badge>
  );
}
