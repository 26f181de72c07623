/*
 * Serves the one company profile to the billing staff and lets them change it. Texts and pictures
 * take separate routes: PUT merges fields into the stored object, and a picture is posted as a
 * form to the route of its kind. Both answer with the whole profile after the change.
 */
import { type CompanyProfile, PICTURES, type PictureKind } from '#app/billing/page/company-profile/records.ts';
import { CURRENT_ACCOUNT_NUMBER } from '#sandbox/business/samples-of-accounts.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { BILLING_STAFF } from './invoices.ts';

/** Only the pictures are still to be uploaded. */
export const sampleCompanyProfile = (): CompanyProfile & { updatedBy: string } => ({
  companyName: 'Quenvale Prints',
  companyGstin: '27AAACQ1234F1Z5',
  companyAddress: 'Gala 12, Sun Mill Compound, Lower Parel, Mumbai 400013',
  companyPhone: '022 4000 1234',
  companyEmail: 'billing@quenvale.test',
  companyState: 'Maharashtra',
  invoicePrefix: 'QV',
  bankName: 'IDBI',
  bankAccountHolderName: 'Quenvale Prints',
  bankAccountNumber: CURRENT_ACCOUNT_NUMBER,
  bankIfsc: 'IBKL0000338',
  defaultTermsAndConditions: '1. Goods once sold will not be taken back.',
  logoUrl: null,
  signatureUrl: null,
  // A key that no screen shows.
  updatedBy: 'owner',
});

export const companyProfile: Family = (on, store) => {
  const profile = store.use(sampleCompanyProfile);

  on('GET', '/billing/company-profile', () => profile, BILLING_STAFF);

  on(
    'PUT',
    '/billing/company-profile',
    ({ body }) => {
      if ('logoUrl' in body || 'signatureUrl' in body) throw new Refusal(400, 'Pictures are uploaded, not written.');
      // Merges, so fields that the body leaves out keep their values.
      return Object.assign(profile, body);
    },
    BILLING_STAFF,
  );

  // Makes one upload route for each key of PICTURES. The value under that key is the profile field
  // that the upload fills.
  for (const kind of Object.keys(PICTURES) as PictureKind[]) {
    on(
      'POST',
      `/billing/company-profile/${kind}`,
      async ({ form }) => {
        const file = form?.get('file');
        if (!(file instanceof File) || !file.type.startsWith('image/')) throw new Refusal(400, 'Choose a picture.');
        const bytes = Buffer.from(await file.arrayBuffer());
        // The picture is kept inside the profile as a data URL, so it needs no file or route of
        // its own to be shown. A new upload replaces the former one.
        profile[PICTURES[kind]] = `data:${file.type};base64,${bytes.toString('base64')}`;
        return profile;
      },
      BILLING_STAFF,
    );
  }
};
