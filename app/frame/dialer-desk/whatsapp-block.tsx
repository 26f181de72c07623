/*
 * Offers two messages for the customer of the call: the products of the reply, and a rate list
 * chosen here. Either goes as text to the WhatsApp program, addressed to the phone number of the
 * call, and the rate list message can also be copied. The chosen list and the mark of the copied
 * one live in the desk state, and choosing another list clears that mark.
 */
import type { DialerLiveCall, RateList } from '#app/business/calls/dialer.ts';
import { fillRateListMessage, productsWhatsAppMessage } from '#app/business/calls/whatsapp-texts.ts';
import { readAmount } from '#app/foundation/service/read-fields.ts';
import { whatsappAppUrl } from '#app/foundation/text/phones.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { openProgram } from '#app/foundation/ui/page/open-program.ts';
import type { DeskForm, SavedReply } from './desk-state.ts';
import { changeDesk, copyFromDesk } from './live-desk.ts';

type WhatsAppBlockProps = {
  call: DialerLiveCall;
  form: DeskForm;
  /** Stands in place of the form. */
  saved: SavedReply | null;
  nameOf: (productId: string) => string;
  rateLists: readonly RateList[] | undefined;
  rateListId: string;
  /**
   * True only while the list that was copied is still the chosen one; ReplyColumn compares the two
   * ids.
   */
  isCopied: boolean;
};

/** Sends who is interested what was spoken about, from the WhatsApp program of this computer. */
export function WhatsAppBlock(props: WhatsAppBlockProps) {
  const { call, form, saved, nameOf, rateLists, rateListId, isCopied } = props;
  // The saved reply wins over the form, which may hold something else. Both helpers give the same
  // shape, so the message doesn't depend on where the products come from.
  const quoted = saved ? savedProducts(saved, nameOf) : typedProducts(form, nameOf);
  const send = (text: string) => openProgram(whatsappAppUrl(call.phone, text));
  // Undefined until the lists have come, when none is chosen, or when the chosen one is no longer
  // among them. Both rate list buttons are disabled then, so the empty text below isn't sent.
  const chosen = rateLists?.find(({ id }) => id === rateListId);
  // Filled in at the press, for sending and copying alike, so both give the same text.
  const message = () =>
    fillRateListMessage(chosen?.message ?? '', {
      name: call.name,
      business: call.businessName,
      agent: call.agent.name,
      agentPhone: call.agent.phone,
    });
  // Marks the list only after the copy has worked; copyFromDesk puts a failure in the panel. The
  // id is the one from the time of the press: if list B is chosen while A is still being copied,
  // the mark goes to A and B doesn't read 'Copied'.
  const copy = async () => {
    if (await copyFromDesk(message())) changeDesk({ copiedListId: rateListId });
  };
  // Counts rows, so one product typed in two rows counts as two.
  const count = quoted.length;
  return (
    <section className="flex flex-col gap-2 rounded-xl border border-slate-200 p-3">
      <h3 className="font-semibold">Send product details on WhatsApp</h3>
      <Button
        disabled={count === 0}
        onClick={() =>
          send(
            productsWhatsAppMessage(quoted, { name: call.name, agent: call.agent.name, agentPhone: call.agent.phone }),
          )
        }
      >
        Send {count === 0 ? 'the products above' : `these ${count} product${count > 1 ? 's' : ''}`} — WhatsApp app
      </Button>
      {count === 0 && <p className="text-slate-600 text-xs">Add the products above to send them.</p>}
      <p className="mt-1 font-medium">Or send a rate list</p>
      {rateLists?.length === 0 && (
        <p className="text-slate-600">No rate lists yet — an admin can add them on the Dialer page.</p>
      )}
      {rateLists && rateLists.length > 0 && (
        <>
          <MobileSelect
            ariaLabel="Rate list"
            className="field-box"
            value={rateListId}
            options={[
              { value: '', label: 'Choose a rate list…' },
              ...rateLists.map(({ id, name }) => ({ value: id, label: name })),
            ]}
            onChange={(id) => changeDesk({ rateListId: id, copiedListId: '' })}
          />
          <div className="flex flex-wrap gap-2">
            <Button disabled={!chosen} onClick={() => send(message())}>
              Open in my WhatsApp app
            </Button>
            <Button disabled={!chosen} onClick={copy}>
              {isCopied ? 'Copied ✓' : 'Copy message'}
            </Button>
          </div>
        </>
      )}
    </section>
  );
}

/**
 * Prefers the name that came with the reply and asks the catalogue only where that is missing. A
 * reply without products gives an empty list, which disables the button.
 */
function savedProducts({ products }: SavedReply, nameOf: (id: string) => string) {
  return (products ?? []).map(({ productId, productName, quantity, rate }) => ({
    name: productName || nameOf(productId),
    quantity,
    rate,
  }));
}

/**
 * Leaves out rows without a product, also those that have a number, which textOfReply keeps. A
 * quantity that reads as 0 becomes null, while the rate stays as readAmount gives it.
 */
function typedProducts({ rows }: DeskForm, nameOf: (id: string) => string) {
  return rows
    .filter(({ productId }) => productId)
    .map(({ productId, quantity, rate }) => ({
      name: nameOf(productId),
      quantity: readAmount(quantity) || null,
      rate: readAmount(rate),
    }));
}
