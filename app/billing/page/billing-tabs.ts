/*
 * Holds the tabs in one list and derives the type of their ids from it, so a new entry extends
 * both.
 */
import { Building2, FileText, Percent, ReceiptText, ScrollText, ShoppingCart, Users } from 'lucide-react';

/** The tabs of the billing page. */
export const BILLING_TABS = [
  { id: 'invoices', label: 'Invoices', Glyph: FileText },
  { id: 'receipts', label: 'Receipts', Glyph: ReceiptText },
  { id: 'estimates', label: 'Estimates', Glyph: ScrollText },
  { id: 'purchases', label: 'Purchases', Glyph: ShoppingCart },
  { id: 'parties', label: 'Parties', Glyph: Users },
  { id: 'company_profile', label: 'Company Profile', Glyph: Building2 },
  { id: 'gst_summary', label: 'GST Summary', Glyph: Percent },
] as const;

/**
 * Relies on the `as const` above; without it this would be just `string`.
 */
export type BillingTab = (typeof BILLING_TABS)[number]['id'];
