/*
 * Joins the failures of two separate loads, products and settings, into one notice with one button
 * that retries through `onReload`.
 */
import { Button } from '#app/foundation/ui/button.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import type { ProductsState } from './use-products.ts';
import type { SettingsState } from './use-settings.ts';

type LoadFailureProps = { products: ProductsState; settings: SettingsState; onReload: () => void };

/** Tells what of the cost table couldn't be loaded, so that an empty or old list doesn't pass for the stored one. */
export function LoadFailure({ products, settings, onReload }: LoadFailureProps) {
  // If both failed, both are named in the sentences, but only the products' error adds its
  // message.
  const error = products.error ?? settings.error;
  if (!error) return null;
  // A load without an error leaves an empty entry, which the filter drops before joining.
  // `wereRead` decides whether earlier data is still on show.
  const sentences = [
    products.error &&
      (products.wereRead ? "Couldn't reload the products; these are the earlier ones." : "Couldn't load the products."),
    settings.error &&
      (settings.wereRead
        ? "Couldn't reload the settings; these are the earlier ones."
        : "Couldn't load the settings; the figures shown are the usual ones."),
    error.message,
  ];
  return (
    <Notice
      tone="error"
      actions={
        <Button small busy={products.isLoading || settings.isLoading} onClick={onReload}>
          Try again
        </Button>
      }
    >
      {sentences.filter(Boolean).join(' ')}
    </Notice>
  );
}
