/** The areas that a policy can be written for: order list, accounts desk, dispatch desk, production board, HR. */
export type PolicyModuleTag = 'ORDERS' | 'ACCOUNTS' | 'DISPATCH' | 'PRODUCTION' | 'HR';

export type Policy = {
  id: string;
  title: string;
  /** Plain text; its line breaks and spaces mean something. */
  content: string;
};
