/*
 * Lays out the offer codes, product rules, payment accounts and couriers in that order, and hands
 * each section the state it works on. It loads nothing itself. The offer codes and the product
 * rules get the same products object.
 */
import { useNamedPart } from '#app/foundation/ui/page/use-named-part.ts';
import { CourierSections } from './couriers/courier-sections.tsx';
import type { Couriers } from './couriers/use-couriers.ts';
import { OfferCodesSection } from './offer-codes/offer-codes-section.tsx';
import type { OfferCodes } from './offer-codes/use-offer-codes.ts';
import { PaymentAccountsSection } from './payment-accounts/payment-accounts-section.tsx';
import type { PaymentAccounts } from './payment-accounts/use-payment-accounts.ts';
import { ProductRulesSection } from './product-rules/product-rules-section.tsx';
import type { ProductRules } from './product-rules/use-product-rules.ts';
import type { SettingsProducts } from './use-products.ts';

/**
 * codes and couriers are what their hooks return, and those hooks run further up, so an unsaved
 * draft there doesn't depend on this component staying mounted.
 */
type LowerSectionsProps = {
  codes: OfferCodes;
  products: SettingsProducts;
  rules: ProductRules;
  accounts: PaymentAccounts;
  couriers: Couriers;
};

/** What orders are sold and sent by: the second half of the page. */
export function LowerSections({ codes, products, rules, accounts, couriers }: LowerSectionsProps) {
  useNamedPart();
  return (
    <>
      <OfferCodesSection codes={codes} products={products} />
      <ProductRulesSection rules={rules} products={products} />
      <PaymentAccountsSection accounts={accounts} />
      <CourierSections couriers={couriers} />
    </>
  );
}
