/** What the service prints on every invoice about the business itself. Any text can still be missing. */
export type CompanyProfile = Partial<Record<ProfileText | ProfilePicture, string | null>>;

export type ProfileText =
  | 'companyName'
  | 'companyGstin'
  | 'companyAddress'
  | 'companyPhone'
  | 'companyEmail'
  | 'companyState'
  | 'invoicePrefix'
  | 'bankName'
  | 'bankAccountHolderName'
  | 'bankAccountNumber'
  | 'bankIfsc'
  /** One term a line. */
  | 'defaultTermsAndConditions';

/** Addresses of stored pictures. Only an upload changes them. */
export type ProfilePicture = 'logoUrl' | 'signatureUrl';

/** The pictures by the name that their upload has in the service. */
export const PICTURES = {
  logo: 'logoUrl',
  signature: 'signatureUrl',
} as const satisfies Record<string, ProfilePicture>;

export type PictureKind = keyof typeof PICTURES;
