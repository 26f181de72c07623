import { lastingState } from '#app/foundation/service/lasting-state.ts';
import type { Area } from '#app/foundation/storage/safe-storage.ts';
import { forgetSentText } from '#app/foundation/ui/page/typing.ts';
import { holdWindowWhile } from './hold-window.ts';
import { lastingTextsStore, type Texts } from './lasting-texts-store.ts';

/**
 * For texts that one leaves half-way to look something up on another page. The device keeps them until their user signs
 * out: they outlive their page, the window, and a new version of the product, which needn't wait for them.
 *
 *     const references = lastingTexts('references', "A reference that you typed hasn't been used yet.");
 *     references.write(receipt.id, text);
 *
 * `loss` is what signing out asks about. In the `sessionStorage` each tab has its own, as long as it is open.
 */
export function lastingTexts(name: string, loss: string, area: Area = 'localStorage') {
  const { read, write } = lastingTextsStore(area);
  const texts = lastingState<Texts>({}, { isOfPage: true });
  texts.change(() => read()[name]?.texts ?? {});
  let isKept = true;
  const tellLoss = () => (isKept || Object.keys(texts.get()).length === 0 ? '' : loss);
  return {
    get: texts.get,
    useLatest: texts.useLatest,
    /** Without a text it is done with, or taken back. */
    write: (about: string, text?: string) => {
      const change = ({ [about]: _, ...others }: Texts) => (text === undefined ? others : { ...others, [about]: text });
      texts.change(change);
      // Another tab may have written others.
      const { [name]: own, ...kept } = read();
      const changed = change(own?.texts ?? {});
      isKept = write(Object.keys(changed).length > 0 ? { ...kept, [name]: { loss, texts: changed } } : kept);
      // Neither its box nor the window need stay for its sake.
      if (isKept) forgetSentText(text);
      else holdWindowWhile(tellLoss);
    },
  };
}
