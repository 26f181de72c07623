import type { CustomFieldDef } from '#app/business/orders/custom-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import type { AccessSettings } from './role-access.ts';

export type ProductionStage = { id: string; label: string; substages: string[] };

/** An allowed move between two stages, by their ids. */
export type ProductionFlowLink = { from: string; to: string };

/** What a card of the daily report can be marked with. The colour is written "#f59e0b". */
export type VirtualCeoTag = { id: string; label: string; color: string };

/**
 * The choices of a business about its own copy of the product, at /erp-config. It is only written whole, with every key
 * that it came with: use `saveWhole`.
 */
export type ErpConfig = AccessSettings & {
  orderFields: CustomFieldDef[];
  itemFields: CustomFieldDef[];
  productionStages: ProductionStage[];
  productionFlow: ProductionFlowLink[];
  virtualCeoTags?: VirtualCeoTag[];
  /** By the id of the report's card, the id of its tag. */
  virtualCeoCardTags?: Record<string, string>;
};

/** The configuration as the service sends it, whatever one of its lists lacks. */
export function readErpConfig(config: ErpConfig): ErpConfig {
  const { modules, roleAccess, orderFields, itemFields, productionStages, productionFlow, virtualCeoTags } = config;
  if (roleAccess === null || typeof roleAccess !== 'object')
    throw new TypeError('The configuration has no role access.');
  return {
    ...config,
    modules: asList(modules),
    orderFields: asList(orderFields ?? []),
    itemFields: asList(itemFields ?? []),
    productionStages: asList(productionStages ?? []),
    productionFlow: asList(productionFlow ?? []),
    ...(virtualCeoTags && { virtualCeoTags: asList(virtualCeoTags) }),
  };
}
