import { Mail } from 'lucide-react';
import type { ComponentProps, ReactNode } from 'react';
import { CONTACT_EMAIL } from '#app/foundation/settings.ts';
import { WhatsAppGlyph } from '#app/foundation/ui/whatsapp-glyph.tsx';
import { chat } from './brand.ts';

type ContactEntriesProps = {
  /** Of the WhatsApp link. */
  label: string;
  /** Stands ready in its chat; without it a visitor asks for a demo. */
  text?: string;
};

/** The two ways to reach us. They take the colour of the text around them. */
export function ContactEntries({ label, text }: ContactEntriesProps) {
  return (
    <div className="flex flex-col gap-4">
      <Entry name="WhatsApp" glyph={<WhatsAppGlyph className="size-5" />} {...chat(text)}>
        {label}
      </Entry>
      {CONTACT_EMAIL && (
        <Entry name="Email" glyph={<Mail className="size-5" aria-hidden />} href={`mailto:${CONTACT_EMAIL}`}>
          {CONTACT_EMAIL}
        </Entry>
      )}
    </div>
  );
}

function Entry({ name, glyph, ...link }: ComponentProps<'a'> & { name: string; glyph: ReactNode }) {
  return (
    <div className="flex items-center gap-4 phone:gap-3">
      <span className="grid size-12 shrink-0 place-items-center rounded-full border border-current/25">{glyph}</span>
      <div className="min-w-0">
        <p className="text-sm">{name}</p>
        <a {...link} className="wrap-anywhere font-bold text-lg underline-offset-4 phone:text-base hover:underline" />
      </div>
    </div>
  );
}
