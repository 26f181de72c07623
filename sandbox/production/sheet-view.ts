/*
 * Turns stored sheets and placements into the form the board reads, joining in the item, order,
 * customer, sales agent and vendor names. Nothing is stored here: each call looks the records up
 * anew, so a changed stage or name shows at once. showSheet uses showItem for its placements, and
 * both are returned because adding an item answers with a single placement.
 */
import type { PrintSheet, PrintSheetItem } from '#app/business/production/sheets.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { customerOf, findItem } from '#sandbox/business/orders.ts';
import { usedArea } from '#sandbox/business/print-sheets.ts';
import type { StoredPlacement, StoredSheet } from '#sandbox/business/records.ts';
import { sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import type { Store } from '#sandbox/service.ts';

/** Writes sheets, and what stands on them, as the board sees them. */
export function sheetView(store: Store) {
  const business = store.use(sampleBusiness);
  const agents = store.use(sampleSalesAgents);

  // Fields named here are held back, and all others pass through. A field added to StoredPlacement
  // therefore reaches the board unless it is taken out here.
  const showItem = ({ orderItemId, areaSqInches: _, ...placement }: StoredPlacement): PrintSheetItem => {
    const { order, item } = findItem(business, orderItemId);
    return {
      ...placement,
      orderItem: {
        id: item.id,
        itemProductionStage: item.itemProductionStage,
        product: { name: item.productName, sizeInches: item.size, gsm: String(item.gsm) },
        order: {
          orderNumber: order.orderNo,
          orderDate: order.orderDate,
          customer: { businessName: customerOf(business, order).businessName },
          salesAgent: { fullName: agents.find(({ id }) => id === order.salesAgentId)?.fullName ?? '' },
        },
      },
    };
  };

  // The same holds for sheets: moves stay behind, and placements go out as items.
  const showSheet = ({ placements, stageVendors, moves: _, ...sheet }: StoredSheet): PrintSheet => ({
    ...sheet,
    usedAreaSqInches: usedArea({ placements }),
    items: placements.map(showItem),
    stageVendors: stageVendors.map(({ assignedAt: _, paidAt: __, ...work }) => ({
      ...work,
      vendor: { name: business.vendors.find(({ id }) => id === work.vendorId)?.name ?? '' },
    })),
  });

  return { showItem, showSheet };
}
