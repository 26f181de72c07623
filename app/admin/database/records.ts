import { PRINT_SIDES } from '#app/business/products/records.ts';

/** The tables of the service as an administrator sees them. */

export type DbValue = string | number | boolean | null;

/** A record; relations may come along as nested objects or lists. */
export type DbRow = Record<string, unknown> & { id?: string | number };

/** What of a record can be changed: nested records have tables of their own, and a password is never read. */
export type DbRecord = Record<string, DbValue>;

export type DbTableList = { tables?: string[]; counts?: Record<string, number> };

export type DbTablePage = { rows?: DbRow[]; columns?: string[]; total?: number };

export const PAGE_SIZE = 50;

const DB_TABLE_LABELS: Readonly<Record<string, string>> = {
  user: 'Users',
  customer: 'Customers',
  product: 'Products',
  productCategory: 'Product Categories',
  productCostSlab: 'Cost Slabs',
  commissionRule: 'Commission Rules',
  paymentAccount: 'Payment Accounts',
  vendor: 'Vendors',
  jobWork: 'Job Works',
  printSheet: 'Print Sheets',
  printSheetItem: 'Sheet Items',
  sheetStageVendor: 'Sheet Stage Vendors',
  itemStageLog: 'Item Stage Logs',
  godown: 'Godown',
  order: 'Orders',
  orderItem: 'Order Items',
  payment: 'Payments',
  invoice: 'Invoices',
  commission: 'Commissions',
  productionJob: 'Production Jobs',
  shipment: 'Shipments',
  statusLog: 'Status Logs',
};

export function tableLabel(table: string): string {
  return DB_TABLE_LABELS[table] ?? table;
}

/** The columns of an empty table whose answer names none. */
const DB_DEFAULT_COLUMNS: Readonly<Record<string, readonly string[]>> = {
  user: ['fullName', 'email', 'phone', 'passwordHash', 'role', 'isActive'],
  customer: [
    'businessName',
    'contactPerson',
    'phone',
    'email',
    'shippingAddress',
    'billingAddress',
    'gstNumber',
    'panNumber',
    'city',
    'state',
    'pincode',
  ],
  productCategory: ['name', 'slug', 'description'],
  product: [
    'sku',
    'name',
    'description',
    'categoryId',
    'gsm',
    'paperType',
    'sizeInches',
    'openSizeInches',
    'printingType',
    'sides',
    'weightPerUnitGrams',
    'isActive',
  ],
  productCostSlab: ['productId', 'minQty', 'maxQty', 'unitCost', 'setupCost'],
  commissionRule: ['name', 'type', 'value', 'isActive'],
  paymentAccount: ['name', 'accountType', 'bankName', 'accountNumber', 'ifscCode', 'upiId', 'isActive'],
  vendor: ['name', 'phone', 'email', 'gstNumber', 'address', 'city', 'state'],
  jobWork: ['name', 'description', 'defaultRate'],
  printSheet: ['sheetNo', 'gsm', 'quality', 'quantity', 'sizeInches', 'printing', 'status'],
  godown: ['name', 'address', 'city', 'state', 'pincode', 'isActive'],
};

/** Their records can be edited, never deleted. */
export const DB_UNDELETABLE_TABLES: readonly string[] = ['user', 'order', 'payment'];

/** The service makes these. */
export const DB_AUTO_COLUMNS: readonly string[] = ['id', 'createdAt', 'updatedAt'];

const DB_ROLE_CHOICES = ['ADMIN', 'INHOUSE', 'ACCOUNTS', 'PRODUCTION', 'DISPATCH', 'SALES_AGENT', 'DESIGNER'];
const DB_PRINTING_TYPES = ['OFFSET', 'DIGITAL', 'SCREEN', 'FLEX'];
const DB_PAPER_TYPES = ['Bond', 'Maplitho', 'Art', 'Ivory', 'Kraft', 'NCR', 'PP', 'Synthetic', 'Other'];

/** Columns with a list to choose from, by table and column: what stands for no choice, then the choices. */
export const DB_CHOICES: Readonly<Record<string, { none: string; choices: readonly string[] }>> = {
  'product.printingType': { none: 'Select printing type', choices: DB_PRINTING_TYPES },
  'product.paperType': { none: 'Select paper type', choices: DB_PAPER_TYPES },
  'product.sides': { none: 'Select sides', choices: PRINT_SIDES },
  'user.role': { none: 'Select role', choices: DB_ROLE_CHOICES },
};

export function isPassword(table: string, column: string): boolean {
  return table === 'user' && column === 'passwordHash';
}

export function isNested(value: unknown): value is object {
  return typeof value === 'object' && value !== null;
}

export function recordOf(table: string, row: DbRow): DbRecord {
  const entries = Object.entries(row).filter(([column, value]) => !isNested(value) && !isPassword(table, column));
  return Object.fromEntries(entries) as DbRecord;
}

export function isYesOrNo(column: string): boolean {
  return /^(?:is|has)[A-Z]/.test(column);
}

/** The columns of a page: those that it names, else those of its first record, else the table's usual ones. */
export function columnsOf(table: string, { columns, rows }: DbTablePage): readonly string[] {
  const found = Array.isArray(columns) ? columns : Object.keys(rows?.[0] ?? {});
  return found.length > 0 ? found : (DB_DEFAULT_COLUMNS[table] ?? []);
}

const LONGEST_CELL = 60;

/** A value that is there, whole. */
export function valueText(value: unknown): string {
  return isNested(value) ? JSON.stringify(value) : String(value);
}

/** What a cell of a table shows of it. */
export function cellText(value: unknown): string {
  const text = valueText(value);
  return text.length > LONGEST_CELL ? `${text.slice(0, LONGEST_CELL)}${isNested(value) ? '' : '…'}` : text;
}

/** The database's own words for two common refusals, made plain. */
export function friendlyDbError(message: string): string {
  if (message.includes('Unique constraint failed') && message.includes('sku')) {
    return 'SKU already exists. Please use a different SKU.';
  }
  if (message.includes('Invalid value for argument') || message.includes('Invalid`')) {
    return 'One of the selected or entered values is invalid. Please check the highlighted product fields.';
  }
  return message;
}
