import type { PlacedField } from '#app/marketing/box-editor/boxes.ts';
import type { TextLook } from '#app/marketing/box-editor/text-properties.tsx';

/**
 * Who is greeted, with what, and on which days. The service draws the flyers and sends them by WhatsApp: to people on
 * their own days, and on festivals to people and client businesses. Dates are ISO texts, of which the first ten
 * characters count; pictures are data URLs.
 */

export const OCCASION_TYPES = [
  { value: 'BIRTHDAY', label: 'Birthday' },
  { value: 'ANNIVERSARY', label: 'Anniversary' },
  { value: 'FESTIVAL', label: 'Festival' },
  /** For client businesses, with their own name and logo. */
  { value: 'CLIENT_FESTIVAL', label: 'Client Wish Card' },
] as const;

export type OccasionType = (typeof OCCASION_TYPES)[number]['value'];

export const PERSON_RELATIONS = [
  { value: 'CUSTOMER', label: 'Customer' },
  { value: 'ERP_CUSTOMER', label: 'Customer from orders (birthday only, no festivals)' },
  { value: 'FRIEND', label: 'Friend' },
  { value: 'OTHER', label: 'Other' },
] as const;

export type EventPerson = {
  id: string;
  name: string;
  whatsappNumber: string;
  /** One of `PERSON_RELATIONS`. */
  relation?: string | null;
  dob?: string | null;
  anniversaryDate?: string | null;
  notes?: string | null;
  /** A paused person gets no wishes but those that are sent to try them. */
  isActive: boolean;
  photoDataUrl?: string | null;
};

export type FlyerFieldType = 'TEXT' | 'PHOTO' | 'BRAND_LOGO' | 'BRAND_TEXT' | 'CLIENT_LOGO' | 'CLIENT_TEXT';

/** Its place and size are fractions of the background. Pictures have no `TextLook`, and only they can be a circle. */
export type FlyerField = PlacedField &
  Partial<TextLook> & {
    type: FlyerFieldType;
    circle?: boolean;
    brandKey?: string;
    clientKey?: string;
  };

export type FlyerTemplate = {
  id: string;
  name: string;
  occasionType?: OccasionType;
  fields: FlyerField[];
  isActive: boolean;
  /** The background, which lists don't carry. */
  imageDataUrl?: string | null;
};

/** What the business tells of itself on its flyers. */
export type BrandProfile = {
  firmName?: string | null;
  address?: string | null;
  phone?: string | null;
  email?: string | null;
  website?: string | null;
  products?: string | null;
  logoDataUrl?: string | null;
};

export type ClientBusiness = {
  id: string;
  businessName: string;
  /** Where its wish cards go. The phone, the address and the tagline stand on them. */
  whatsappNumber: string;
  phone?: string | null;
  address?: string | null;
  tagline?: string | null;
  isActive: boolean;
  logoDataUrl?: string | null;
};

export type Festival = {
  id: string;
  name: string;
  isRecurring: boolean;
  /** Of one that comes every year. */
  month?: number | null;
  day?: number | null;
  /** Of one that comes once. */
  oneTimeDate?: string | null;
  /** The flyer for people. */
  templateId?: string | null;
  /** The card for client businesses. */
  clientTemplateId?: string | null;
  isActive: boolean;
};

type SentWish = {
  id: string;
  createdAt: string;
  festival?: { name: string } | null;
  recipientPhone?: string | null;
  /** "SUCCESS", or it failed. */
  status: string;
  errorMessage?: string | null;
};

export type WishLog = SentWish & {
  occasionType: string;
  person?: { name: string } | null;
  /** A copy for the owner. */
  sentToOwner?: boolean;
};

export type ClientWishLog = SentWish & { clientBusiness?: { businessName: string } | null };

/** What came of a wish that was sent to try it. */
export type TestSendResult = { sent: boolean; errorMessage?: string | null };
