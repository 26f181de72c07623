/** The columns that the service reads. */
export const LEAD_COLUMNS = 'name,phone,email,businessName,city,productInterest,tags,estimatedQty,estimatedValue,notes';

/** What a file of leads looks like, with three made-up businesses. */
export const SAMPLE_LEADS = [
  LEAD_COLUMNS,
  'Nikhil Bhosale,9876500044,nikhil@bhosalesweets.example,Bhosale Sweets,Nashik,BOX,hot;repeat,5000,42000,Wants window boxes',
  'Sara Thomas,9876500055,,Thomas Clinic,Kochi,ENVELOPE,urgent;monthly,2000,6000,',
  'Manjeet Arora,9876500066,manjeet@arorabooks.example,Arora Books,Amritsar,FILE,school,800,9600,Call after 4 pm',
].join('\n');
