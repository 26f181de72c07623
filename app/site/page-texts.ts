/*
 * Builds the list of head tags that the routes of this site return from `meta`. Title and
 * description follow the page, while the tags for shared links are filled from the home texts.
 */
import type { MetaDescriptor } from 'react-router';
import { BRAND_NAME } from './brand.ts';

/**
 * Serves twice: as the home page's own texts and as the preview of every page.
 */
const HOME = {
  title: `${BRAND_NAME}: ERP built for printing businesses`,
  description:
    'Production tracking, accounts, CRM, WhatsApp automation and dispatch, one ERP built specifically for printing businesses.',
};

/** What browsers, search engines and shared links tell of a page. Whichever page is shared, the link shows the product. */
export function pageTexts(page: { name: string; description: string } | 'home'): MetaDescriptor[] {
  // The page name stands before the brand, as in "Pricing | " and then `BRAND_NAME`; the
  // description is taken over unchanged.
  const { title, description } =
    page === 'home' ? HOME : { title: `${page.name} | ${BRAND_NAME}`, description: page.description };
  return [
    { title },
    { name: 'description', content: description },
    { property: 'og:title', content: HOME.title },
    { property: 'og:description', content: HOME.description },
    { property: 'og:site_name', content: BRAND_NAME },
    { property: 'og:type', content: 'website' },
    { name: 'twitter:card', content: 'summary' },
    { name: 'twitter:title', content: HOME.title },
    { name: 'twitter:description', content: HOME.description },
  ];
}
