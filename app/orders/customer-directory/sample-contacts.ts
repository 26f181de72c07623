/** The headings that the service knows, and three made-up customers. */
export const SAMPLE_CONTACTS = [
  'businessName,contactPerson,phone,email,city,state,pincode,gstNumber,address',
  'Shree Traders,Amit Shah,9876500011,amit@shreetraders.example,Ahmedabad,Gujarat,380001,24ABCDE1234F1Z5,12 Ring Road',
  'Lotus Clinic,Meena Rao,9876500022,care@lotusclinic.example,Pune,Maharashtra,411001,,4 Station Road',
  'Nila Stores,Joseph Mathew,9876500033,hello@nilastores.example,Kochi,Kerala,682001,,7 Marine Drive',
].join('\n');
