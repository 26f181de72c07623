/*
 * Builds the settings page and decides by role what it holds. ADMIN gets the long page, with the
 * owner powers in it only for an owner; another user gets the owner powers alone, or nothing. The
 * long page calls the hooks of its sections itself and hands the results down, so their state
 * lives here and not in the parts that draw it. That lets it wait for the first loads together and
 * gather the unsaved sections for one bar.
 */
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { useSessionUser } from '#app/frame/shell/use-session-user.ts';
import { BrandingSection } from './branding/branding-section.tsx';
import { useBrand } from './branding/use-brand.ts';
import { ConfigurationSection } from './configuration/configuration-section.tsx';
import { useConfiguration } from './configuration/use-configuration.ts';
import { useCouriers } from './couriers/use-couriers.ts';
import { useOfferCodes } from './offer-codes/use-offer-codes.ts';
import { OwnerPowersSection } from './owner-powers/owner-powers-section.tsx';
import { useDeputy } from './owner-powers/use-deputy.ts';
import { usePaymentAccounts } from './payment-accounts/use-payment-accounts.ts';
import { useProductRules } from './product-rules/use-product-rules.ts';
import { SidebarCategoriesSection } from './sidebar-categories/sidebar-categories-section.tsx';
import { useSidebarCategories } from './sidebar-categories/use-sidebar-categories.ts';
import { useProducts } from './use-products.ts';

// Far below what is seen at first.
const LowerSections = late(async () => (await import('./lower-sections.tsx')).LowerSections);
/**
 * Its code is imported apart from the page, as it is drawn only while a listed section has unsaved
 * changes.
 */
const UnsavedBar = late(async () => (await import('./unsaved-bar.tsx')).UnsavedBar);

export default function SettingsPage() {
  return (
    <DashboardShell>
      <div className="mx-auto flex w-full max-w-5xl flex-col gap-4 p-4 phone:p-3">
        <header>
          <h1 className="font-semibold text-xl">Courier Settings</h1>
          <p className="text-slate-500">Choose your active courier provider and manage API credentials</p>
        </header>
        <Settings />
      </div>
    </DashboardShell>
  );
}

/**
 * The role picks between two components, not between branches of one, because each calls a
 * different set of hooks: an owner of another role starts none of the admin loads.
 */
function Settings() {
  const user = useSessionUser();
  if (!user) return null;
  return user.role === 'ADMIN' ? <AdminSettings /> : <OwnerSettings />;
}

/** For an owner of another role. */
function OwnerSettings() {
  const deputy = useDeputy();
  // False until the first load has answered, so nothing shows meanwhile.
  return deputy.isOwner && <OwnerPowersSection deputy={deputy} />;
}

/** Every section has its own load and its own save. They appear together, so that none pushes another one down. */
function AdminSettings() {
  useStackedTables();
  const deputy = useDeputy();
  const configuration = useConfiguration();
  const brand = useBrand();
  const categories = useSidebarCategories();
  const products = useProducts();
  const codes = useOfferCodes();
  // Comes after `useProducts`, because a saved rule takes its product's name and SKU from that
  // list.
  const rules = useProductRules(products);
  const accounts = usePaymentAccounts();
  const couriers = useCouriers();

  const loads = [brand.load, categories.load, products.load, codes.load, rules.load, accounts.load, couriers.load];
  const isFirstLoad = deputy.isLoading || configuration.isFirstLoad || loads.some(({ isLoading }) => isLoading);
  // This return must stay below the hook calls, since React needs the same hooks in the same order
  // on each render.
  if (isFirstLoad) return <Loading />;

  // One notice serves two saves; when both have failed, the configuration's text is the one shown.
  const failure = configuration.saveError || couriers.saveError;
  // `failure` stands after the spread, so it wins over a field of the same name in the hook's
  // result. It gives the bar one field to read, whether a hook keeps an `outcome` or a
  // `saveError`. With only the brand and the couriers changed, the filter leaves those two, in
  // this order.
  const unsaved = [
    { title: 'Owner work powers', ...deputy, failure: deputy.outcome.problem },
    { title: 'SaaS ERP Configuration', ...configuration, failure: configuration.saveError },
    { title: 'App Branding', ...brand, failure: brand.outcome.problem },
    { title: 'Sidebar Categories', ...categories, failure: categories.outcome.problem },
    { title: 'Courier Settings', ...couriers, failure: couriers.saveError },
  ].filter(({ isChanged }) => isChanged);
  return (
    <>
      {failure && <Notice tone="error">{failure}</Notice>}
      {deputy.isOwner && <OwnerPowersSection deputy={deputy} />}
      <ConfigurationSection configuration={configuration} />
      <BrandingSection brand={brand} />
      <SidebarCategoriesSection categories={categories} />
      <LowerSections {...{ codes, products, rules, accounts, couriers }} />
      {unsaved.length > 0 && <UnsavedBar sections={unsaved} />}
    </>
  );
}
