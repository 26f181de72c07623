import { type CompanyProfile, PICTURES, type PictureKind } from '#app/billing/page/company-profile/records.ts';
import { ACCOUNTS_STAFF } from '#sandbox/accounts/order-approvals.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/** A new business: the address, the bank and the pictures are still to be filled in. */
export const sampleCompanyProfile = (): CompanyProfile & { updatedBy: string } => ({
  companyName: 'Quenvale Prints',
  companyGstin: '27AAACQ1234F1Z5',
  companyAddress: '',
  companyPhone: '022 4000 1234',
  companyEmail: 'billing@quenvale.test',
  companyState: 'Maharashtra',
  invoicePrefix: 'QV',
  bankName: '',
  bankAccountHolderName: '',
  bankAccountNumber: '',
  bankIfsc: '',
  defaultTermsAndConditions: '1. Goods once sold will not be taken back.',
  logoUrl: null,
  signatureUrl: null,
  // A key that no screen shows.
  updatedBy: 'owner',
});

export const companyProfile: Family = (on, store) => {
  const profile = store.use(sampleCompanyProfile);

  on('GET', '/billing/company-profile', () => profile, ACCOUNTS_STAFF);

  on(
    'PUT',
    '/billing/company-profile',
    ({ body }) => {
      if ('logoUrl' in body || 'signatureUrl' in body) throw new Refusal(400, 'Pictures are uploaded, not written.');
      return Object.assign(profile, body);
    },
    ACCOUNTS_STAFF,
  );

  for (const kind of Object.keys(PICTURES) as PictureKind[]) {
    on(
      'POST',
      `/billing/company-profile/${kind}`,
      async ({ form }) => {
        const file = form?.get('file');
        if (!(file instanceof File) || !file.type.startsWith('image/')) throw new Refusal(400, 'Choose a picture.');
        const bytes = Buffer.from(await file.arrayBuffer());
        profile[PICTURES[kind]] = `data:${file.type};base64,${bytes.toString('base64')}`;
        return profile;
      },
      ACCOUNTS_STAFF,
    );
  }
};
