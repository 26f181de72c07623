/*
 * Holds the business data and the prompt details, and derives the prompt from them and the saved
 * lists on each render. The sections send partial changes up, which are merged here; the new state
 * then passes through `selectProduct` and `buildDesignPrompt` to the text box. Beside the data
 * stands its last copied state, and the difference between the two drives the warning on leaving
 * and part of the question before a reset. Copying and resetting therefore have to keep both in
 * step.
 */
import { Check, Clipboard, RefreshCw } from 'lucide-react';
import { useState } from 'react';
import { Button } from '#app/foundation/ui/button.tsx';
import { copyText } from '#app/foundation/ui/copy-button.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { askQuestion } from '#app/foundation/ui/messages/message-box.ts';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { useDoneMark } from '#app/foundation/ui/use-done-mark.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { BusinessSection } from './business-section.tsx';
import { buildDesignPrompt, selectProduct } from './design-prompt.ts';
import { DetailsSection } from './details-section.tsx';
import { ProductSection } from './product-section.tsx';
import {
  DEFAULT_PROMPT_DETAILS,
  DEFAULT_PROMPT_PRODUCTS,
  DEFAULT_PROMPT_SIZES,
  type PromptDetails,
  SAMPLE_BUSINESS_DATA,
} from './records.ts';
import { SavedItemsSection } from './saved-items-section.tsx';
import { usePromptLists } from './use-prompt-lists.ts';

export default function DesignPromptPage() {
  return (
    <DashboardShell>
      <DesignPromptGenerator />
    </DashboardShell>
  );
}

function DesignPromptGenerator() {
  const lists = usePromptLists();
  const [business, setBusiness] = useState(SAMPLE_BUSINESS_DATA);
  /** As it was last copied. The page keeps none of it. */
  const [copiedBusiness, setCopiedBusiness] = useState(SAMPLE_BUSINESS_DATA);
  // Both start from the same sample, so an untouched page counts as copied and can be left without
  // a warning. Prompt details aren't compared: changing just a color doesn't hold anyone back.
  const isUncopied = isChanged(copiedBusiness, business);
  useLeaveGuard(isUncopied, "The prompt with your business data hasn't been copied yet.");
  const [details, setDetails] = useState(DEFAULT_PROMPT_DETAILS);
  // Merges into the newest state, so two changes before the next render don't undo each other
  // unless they touch the same field.
  const changeDetails = (changed: Partial<PromptDetails>) => setDetails((now) => ({ ...now, ...changed }));
  const selection = selectProduct(lists, details);
  // Derived and not kept in state, so the shown text and the copied text can't fall behind the
  // form.
  const prompt = buildDesignPrompt(selection, business, details);

  const { isShown: isCopied, show: showCopied } = useDoneMark(1600);
  const copy = async () => {
    // A refused copy says nothing: the text stands on the page, and can be copied by hand.
    if (!(await copyText(prompt))) return;
    // This is the data from the render whose prompt was copied. What is typed while the copy is
    // under way isn't in it, and so still counts as uncopied.
    setCopiedBusiness(business);
    showCopied();
  };
  // The capital letter matters: JSX takes a lowercase name for an HTML element. Both copy buttons
  // use it, so both show the check mark after either is pressed.
  const CopyGlyph = isCopied ? Check : Clipboard;

  const reset = async () => {
    // Asks just when something would be lost: business data not yet copied, or lists that differ
    // from the defaults. Changed prompt details alone are reset without a question.
    const hasOwn =
      isUncopied || isChanged(DEFAULT_PROMPT_PRODUCTS, lists.products) || isChanged(DEFAULT_PROMPT_SIZES, lists.sizes);
    const question = 'The business data, and all products and sizes that were added, will be lost.';
    // A refusal returns before the first setter, so nothing is reset by half.
    if (hasOwn && !(await askQuestion(question, { title: 'Reset everything?', yes: 'Reset', danger: true }))) return;
    lists.setProducts(DEFAULT_PROMPT_PRODUCTS);
    lists.setSizes(DEFAULT_PROMPT_SIZES);
    setBusiness(SAMPLE_BUSINESS_DATA);
    // Has to go along with the line above. Otherwise the fresh sample would differ from what was
    // last copied, and the page would warn about it on leaving.
    setCopiedBusiness(SAMPLE_BUSINESS_DATA);
    setDetails(DEFAULT_PROMPT_DETAILS);
  };

  // Copying by hand from the text box also marks the business data as copied, through `onCopy`.
  // This matters when the copy button was refused, since the warning on leaving would otherwise
  // remain.
  return (
    <div className="mx-auto flex w-full max-w-7xl flex-col gap-4 p-4 phone:gap-3 phone:p-3">
      <header className="flex flex-wrap items-center justify-between gap-3">
        <div className="min-w-0">
          <h1 className="font-semibold text-xl">Design Prompt Generator</h1>
          <p className="text-slate-500">
            Create product, size, business data, color, background, and field-based prompts for print designs.
          </p>
        </div>
        <div className="flex gap-2 phone:w-full phone:*:flex-1">
          <Button onClick={reset}>
            <RefreshCw size={14} aria-hidden /> Reset
          </Button>
          <Button tone="primary" onClick={copy}>
            <CopyGlyph size={14} aria-hidden />
            <span aria-live="polite">{isCopied ? 'Copied' : 'Copy Prompt'}</span>
          </Button>
        </div>
      </header>
      <div className="grid items-start gap-4 xl:grid-cols-[360px_minmax(0,1fr)] phone:gap-3">
        <div className="flex min-w-0 flex-col gap-4 phone:gap-3">
          <ProductSection lists={lists} selection={selection} onChange={changeDetails} />
          <SavedItemsSection lists={lists} />
        </div>
        <div className="flex min-w-0 flex-col gap-4 phone:gap-3">
          <BusinessSection data={business} onChange={(changed) => setBusiness((now) => ({ ...now, ...changed }))} />
          <DetailsSection details={details} onChange={changeDetails} />
          <FormSection
            title={
              <span className="flex items-center justify-between gap-2">
                Generated Prompt
                <Button small onClick={copy}>
                  <CopyGlyph size={14} aria-hidden /> {isCopied ? 'Copied' : 'Copy'}
                </Button>
              </span>
            }
          >
            <textarea
              readOnly
              rows={18}
              aria-label="Generated Prompt"
              value={prompt}
              onCopy={() => setCopiedBusiness(business)}
              className="field-box h-auto resize-y py-2 font-mono text-xs"
            />
            <p className="text-slate-500 text-xs">
              Hindi, Marathi, and Devanagari text is protected in every generated prompt. The prompt explicitly tells AI
              not to change that font/text.
            </p>
          </FormSection>
        </div>
      </div>
    </div>
  );
}
