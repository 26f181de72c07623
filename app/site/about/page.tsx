/*
 * Tells where the product comes from and offers the ways to get in touch: direct links on one
 * side, a form that drafts a mail on the other. The page holds no state or data of its own. It
 * places shared pieces within the common column and wraps its blocks in FadeIn, and the product's
 * name comes from one constant throughout.
 */
import { BRAND_NAME } from '../brand.ts';
import { ContactEntries } from '../contact-entries.tsx';
import { FadeIn } from '../fade-in.tsx';
import { COLUMN, LEAD, PAGE_HEADING } from '../look.ts';
import { pageTexts } from '../page-texts.ts';
import { Picture } from '../picture.tsx';
import orderTable from '../pictures/order-table.svg';
import { ContactForm } from './contact-form.tsx';

/**
 * The description is built from the same constant as the page's text, so a new brand name reaches
 * both at once.
 */
export const meta = () =>
  pageTexts({ name: 'About & contact', description: `Why ${BRAND_NAME} exists, and how to get in touch.` });

/**
 * The delay of 100 lets the picture follow the text beside it by a tenth of a second. It counts
 * only if the block was below the window at first, because FadeIn leaves what is already in sight
 * as it is. The text given to ContactEntries replaces the request for a demo that the chat would
 * otherwise open with.
 */
export default function AboutPage() {
  return (
    <div className={`${COLUMN} flex flex-col gap-20 py-16 phone:gap-14 phone:py-12`}>
      <div className="grid items-center gap-12 desk:grid-cols-2 phone:grid-cols-1">
        <FadeIn className="flex flex-col gap-5">
          <h1 className={PAGE_HEADING}>Built by a printing business, for printing businesses</h1>
          <p className={LEAD}>
            {BRAND_NAME} grew out of our own print shop. We needed production tracking, accounts, CRM and dispatch to
            work as one, found nothing that did, and built it. Now it is open to other printers.
          </p>
          <p className={LEAD}>
            Everything in it has run a real shop, on busy days too, and it keeps improving because we still work with it
            every day.
          </p>
        </FadeIn>
        <FadeIn delay={100}>
          <Picture
            src={orderTable}
            alt="Print shop team reviewing an order together"
            caption="Built by running a real print shop, not designed in the abstract."
          />
        </FadeIn>
      </div>
      <FadeIn className="grid overflow-hidden rounded-3xl border border-slate-200 desk:grid-cols-2 phone:grid-cols-1">
        <div className="flex flex-col gap-6 bg-slate-50 p-10 text-slate-900 phone:p-6">
          <h2 className="font-bold text-3xl tracking-tight">Get in touch</h2>
          <p className="text-slate-600 leading-relaxed">
            Fastest way to reach us is WhatsApp. Prefer email? That works too, either way we respond directly, no ticket
            queue.
          </p>
          <ContactEntries label="Message us directly" text={`Hi! I'd like to know more about ${BRAND_NAME}.`} />
        </div>
        <div className="p-10 phone:p-6">
          <ContactForm />
        </div>
      </FadeIn>
    </div>
  );
}
