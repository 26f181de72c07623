import { BRAND_NAME } from './brand.ts';

/** The first four also stand on the home page. */
export const QUESTIONS: readonly { question: string; answer: string }[] = [
  {
    question: `What is ${BRAND_NAME}?`,
    answer:
      'A cloud ERP made for printing businesses. Production tracking, accounts and GST billing, CRM, WhatsApp automation and dispatch work together in it.',
  },
  {
    question: 'Who is it for?',
    answer:
      'For printing presses, digital and offset print shops and packaging printers who still work across spreadsheets, WhatsApp and courier dashboards.',
  },
  {
    question: 'Is this a generic ERP with printing features bolted on?',
    answer: 'No. It was built while running a real printing business, and only then opened to other printers.',
  },
  {
    question: 'Can I create GST invoices?',
    answer:
      'Yes. Invoicing, quotations and payment tracking are part of the accounts module, which is built for GST-compliant billing.',
  },
  {
    question: 'Does it handle production tracking?',
    answer:
      'Yes. You follow every job stage by stage from the order to dispatch, and clubbing sheets and status are visible to all your staff.',
  },
  {
    question: 'Can multiple staff use it with different access levels?',
    answer: 'Yes. Role-based access controls what each member of your team can see and do.',
  },
  {
    question: 'Does it integrate with WhatsApp?',
    answer: 'Yes. Automated follow-ups, order updates and reminders go out over WhatsApp.',
  },
  {
    question: 'Can I track dispatch and courier status in one place?',
    answer: 'Yes. Dispatch approvals and courier integration are built in.',
  },
  {
    question: 'Is my data secure?',
    answer:
      'Your data stands apart from that of every other printer on the platform. Among your own staff, permissions by role decide who sees what.',
  },
  {
    question: 'Can I access it from my phone?',
    answer: 'Yes. It is cloud-based and works on desktop, tablet and phone.',
  },
];
