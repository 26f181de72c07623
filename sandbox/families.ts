import { billingAndGst } from './accounts/billing-and-gst.ts';
import { commission } from './accounts/commission.ts';
import { customerOutstanding } from './accounts/customer-outstanding.ts';
import { dispatchApprovals } from './accounts/dispatch-approvals.ts';
import { expenseTracker } from './accounts/expense-tracker.ts';
import { gatewayStatement } from './accounts/gateway-statement.ts';
import { orderApprovals } from './accounts/order-approvals.ts';
import { orderRequests } from './accounts/order-requests.ts';
import { paymentVerification } from './accounts/payment-verification.ts';
import { receipts } from './accounts/receipts.ts';
import { vendorStatements } from './accounts/vendor-statements.ts';
import { businessRules } from './admin/business-rules.ts';
import { carrierConfig } from './admin/carrier-config.ts';
import { database } from './admin/database.ts';
import { offerCodes } from './admin/offer-codes.ts';
import { productRules } from './admin/product-rules.ts';
import { bankRules } from './billing/bank-rules.ts';
import { bankStatement } from './billing/bank-statement.ts';
import { companyProfile } from './billing/company-profile.ts';
import { creditors } from './billing/creditors.ts';
import { estimates } from './billing/estimates.ts';
import { gstSummary } from './billing/gst-summary.ts';
import { invoices } from './billing/invoices.ts';
import { parties } from './billing/parties.ts';
import { purchases } from './billing/purchases.ts';
import { receiptVouchers } from './billing/receipt-vouchers.ts';
import { reports } from './billing/reports.ts';
import { agencyRates } from './catalog/agency-rates.ts';
import { costSlabs } from './catalog/cost-slabs.ts';
import { costTable } from './catalog/cost-table.ts';
import { marginCheck } from './catalog/margin-check.ts';
import { orderAudits } from './catalog/order-audits.ts';
import { products } from './catalog/products.ts';
import { profitability } from './catalog/profitability.ts';
import { rateCalculator } from './catalog/rate-calculator.ts';
import { rateCalendar } from './catalog/rate-calendar.ts';
import { rateHistory } from './catalog/rate-history.ts';
import { rateQuotes } from './catalog/rate-quotes.ts';
import { callStatistics } from './dashboards/call-statistics.ts';
import { dashboard } from './dashboards/dashboard.ts';
import { dashboardPanels } from './dashboards/panels.ts';
import { courierCalculator } from './dispatch/courier-calculator.ts';
import { courierCharges } from './dispatch/courier-charges.ts';
import { courierRates } from './dispatch/courier-rates.ts';
import { courierSyncs } from './dispatch/courier-syncs.ts';
import { deliveredReport } from './dispatch/delivered-report.ts';
import { dispatchQueue } from './dispatch/dispatch-queue.ts';
import { dispatchRequests } from './dispatch/dispatch-requests.ts';
import { remittances } from './dispatch/remittances.ts';
import { shipments } from './dispatch/shipments.ts';
import { activity } from './frame/activity.ts';
import { appUsage } from './frame/app-usage.ts';
import { auth } from './frame/auth.ts';
import { branding } from './frame/branding.ts';
import { erpConfig } from './frame/erp-config.ts';
import { notifications } from './frame/notifications.ts';
import { ownerPowers } from './frame/owner-powers.ts';
import { phoneCalls } from './frame/phone-calls.ts';
import { policies } from './frame/policies.ts';
import { support } from './frame/support.ts';
import { virtualCeo } from './frame/virtual-ceo.ts';
import { webAnalytics } from './frame/web-analytics.ts';
import { calendars } from './layout-tools/calendars.ts';
import { sheetLayout } from './layout-tools/sheet-layout.ts';
import { stickerSheet } from './layout-tools/sticker-sheet.ts';
import { adReturns } from './marketing/ad-returns.ts';
import { bonusPoints } from './marketing/bonus-points.ts';
import { broadcasts } from './marketing/broadcasts.ts';
import { certificates } from './marketing/certificates.ts';
import { complaints } from './marketing/complaints.ts';
import { feedback } from './marketing/feedback.ts';
import { greetings } from './marketing/greetings.ts';
import { loyalty } from './marketing/loyalty.ts';
import { offers } from './marketing/offers.ts';
import { orderPipe } from './order-pipe/order-pipe.ts';
import { cancellation } from './orders/cancellation.ts';
import { customerDirectory } from './orders/customer-directory.ts';
import { designFiles } from './orders/design-files.ts';
import { itemEdit } from './orders/item-edit.ts';
import { newOrders } from './orders/new-orders.ts';

import { orderEdit } from './orders/order-edit.ts';
import { orderJourney } from './orders/order-journey.ts';
import { orderList } from './orders/order-list.ts';
import { payments } from './orders/payments.ts';
import { shopInbox } from './orders/shop-inbox.ts';
import { upsell } from './orders/upsell.ts';
import { attendance } from './people/attendance.ts';
import { hr } from './people/hr.ts';
import { salaries } from './people/salaries.ts';
import { tasks } from './people/tasks.ts';
import { clubbing } from './production/clubbing.ts';
import { machineReadings } from './production/machine-readings.ts';
import { paperInventory } from './production/paper-inventory.ts';
import { productionOrders } from './production/production-orders.ts';
import { sheetItems } from './production/sheet-items.ts';
import { sheets } from './production/sheets.ts';
import { stickerStock } from './production/sticker-stock.ts';
import { vendors } from './production/vendors.ts';
import { agentStats } from './sales/agent-stats.ts';
import { callAnalysis } from './sales/call-analysis.ts';
import { callCompliance } from './sales/call-compliance.ts';
import { complianceImports } from './sales/compliance-imports.ts';
import { dialer } from './sales/dialer.ts';
import { leads } from './sales/leads.ts';
import { phoneReplies } from './sales/phone-replies.ts';
import { salesLearning } from './sales/sales-learning.ts';
import { usageReport } from './sales/usage-report.ts';
import type { Family } from './service.ts';

/** Every family of the service that the sandbox answers. */
export const families: readonly Family[] = [
  auth,
  branding,
  notifications,
  appUsage,
  phoneCalls,
  ownerPowers,
  policies,
  costTable,
  costSlabs,
  marginCheck,
  agencyRates,
  orderAudits,
  profitability,
  products,
  rateCalculator,
  rateQuotes,
  rateHistory,
  rateCalendar,
  orderList,
  orderEdit,
  itemEdit,
  upsell,
  newOrders,
  customerDirectory,
  shopInbox,
  offers,
  offerCodes,
  productRules,
  businessRules,
  database,
  loyalty,
  greetings,
  complaints,
  certificates,
  bonusPoints,
  feedback,
  broadcasts,
  adReturns,
  invoices,
  receiptVouchers,
  estimates,
  companyProfile,
  bankStatement,
  bankRules,
  payments,
  orderJourney,
  designFiles,
  cancellation,
  orderApprovals,
  orderRequests,
  dispatchApprovals,
  customerOutstanding,
  billingAndGst,
  purchases,
  creditors,
  parties,
  gstSummary,
  reports,
  receipts,
  gatewayStatement,
  vendorStatements,
  expenseTracker,
  paymentVerification,
  commission,
  dispatchRequests,
  courierRates,
  dispatchQueue,
  shipments,
  courierSyncs,
  deliveredReport,
  courierCharges,
  courierCalculator,
  remittances,
  carrierConfig,
  productionOrders,
  clubbing,
  sheets,
  sheetItems,
  vendors,
  paperInventory,
  stickerStock,
  machineReadings,
  orderPipe,
  tasks,
  hr,
  attendance,
  salaries,
  sheetLayout,
  stickerSheet,
  calendars,
  leads,
  callAnalysis,
  callCompliance,
  complianceImports,
  salesLearning,
  usageReport,
  agentStats,
  phoneReplies,
  dashboard,
  dashboardPanels,
  callStatistics,
  activity,
  dialer,
  erpConfig,
  support,
  virtualCeo,
  webAnalytics,
];
