/*
 * Holds the main features as plain data, so that the pages showing them share one wording and one
 * order. Each entry carries its icon as a component, not as a rendered element, which leaves size
 * and colour to the page.
 */
import { IndianRupee, type LucideIcon, MessagesSquare, SquareKanban, Truck } from 'lucide-react';

/**
 * Glyph has a capital because JSX takes a lower-case tag for an HTML element; under this name it
 * can be rendered straight after destructuring.
 */
export type CoreFeature = { title: string; claim: string; text: string; Glyph: LucideIcon };

/** What the product is bought for. The home page and the page of all features show it. */
export const CORE_FEATURES: readonly CoreFeature[] = [
  {
    title: 'Production tracking',
    claim: 'Every job, every stage, one screen.',
    text: 'Follow each job from the order to dispatch, stage by stage. Clubbing sheets and the status of every job are there for the whole floor to see, so nobody has to walk over and ask.',
    Glyph: SquareKanban,
  },
  {
    title: 'Accounts & cashflow',
    claim: 'Know your real profit, not just your sales.',
    text: 'Invoices, payments and vendor bills in one book, with a dashboard of your real profit and of the money that comes in and goes out, cash included.',
    Glyph: IndianRupee,
  },
  {
    title: 'CRM + WhatsApp automation',
    claim: 'Leads followed up automatically, not forgotten.',
    text: 'A CRM shaped by how printing businesses sell. Follow-ups go out on WhatsApp by themselves, so that no lead goes cold on a busy day.',
    Glyph: MessagesSquare,
  },
  {
    title: 'Dispatch & courier',
    claim: 'One dashboard for every shipment.',
    text: 'Approve what leaves, book the courier and follow the parcel in one place, without a separate login for each courier company.',
    Glyph: Truck,
  },
];
