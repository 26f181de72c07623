/** The areas that a policy can be written for: order list, accounts desk, dispatch desk, production board, HR. */
export const POLICY_MODULE_TAGS = ['ORDERS', 'ACCOUNTS', 'DISPATCH', 'PRODUCTION', 'HR'] as const;

export type PolicyModuleTag = (typeof POLICY_MODULE_TAGS)[number];

export type Policy = {
  id: string;
  title: string;
  /** Plain text; its line breaks and spaces mean something. */
  content: string;
};
