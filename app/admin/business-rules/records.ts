import { readText } from '#app/foundation/service/read-fields.ts';
import { groupBy } from '#app/foundation/text/lists.ts';
import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

/** One of the fixed rules of the business's process. The catalogue tells of them; nothing here enforces them. */
export type BusinessRule = {
  id: string;
  /** "DISPATCH-006". It never changes. */
  ruleCode: string;
  module: string;
  title: string;
  description: string;
  /** What happens when the rule is broken. */
  example: string;
  severity: string;
  /** The test that proves the rule. */
  testedBy?: string | null;
  active: boolean;
};

export const BUSINESS_RULE_MODULES = [
  { value: 'ORDERS', label: 'Orders' },
  { value: 'ACCOUNTS', label: 'Accounts' },
  { value: 'PRODUCTION', label: 'Production' },
  { value: 'DISPATCH', label: 'Dispatch' },
  { value: 'SYSTEM', label: 'System' },
] as const;

export const BUSINESS_RULE_SEVERITIES = {
  CRITICAL: { label: 'CRITICAL', tone: 'red' },
  HIGH: { label: 'HIGH', tone: 'amber' },
  MEDIUM: { label: 'MEDIUM', tone: 'sky' },
} as const satisfies BadgeTable;

/** A rule as it is typed: everything but its id. */
export type RuleDraft = Omit<BusinessRule, 'id' | 'testedBy'> & { testedBy: string };

export const EMPTY_BUSINESS_RULE: RuleDraft = {
  ruleCode: '',
  module: 'ORDERS',
  title: '',
  description: '',
  example: '',
  severity: 'HIGH',
  testedBy: '',
  active: true,
};

export function draftOf(rule: BusinessRule): RuleDraft {
  return {
    ruleCode: readText(rule.ruleCode),
    module: readText(rule.module),
    title: readText(rule.title),
    description: readText(rule.description),
    example: readText(rule.example),
    severity: readText(rule.severity),
    testedBy: readText(rule.testedBy),
    active: rule.active === true,
  };
}

/** The rules of each module, in the order in which the modules first occur. */
export function groupByModule(rules: readonly BusinessRule[]): [module: string, rules: BusinessRule[]][] {
  return [...groupBy(rules, ({ module }) => readText(module))];
}
