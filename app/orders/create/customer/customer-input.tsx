/*
 * Fits the general suggestion box to customers of the directory: the caller decides what is typed,
 * looked up and picked, while the key and the look of a suggestion are settled here. Fields of a
 * record go through `readText` and `readAmount` first; blank parts drop out of the second line,
 * and a missing order count shows as 0.
 */
import type { ComponentProps } from 'react';
import type { DirectoryCustomer } from '#app/business/customers/customers.ts';
import { readAmount, readText } from '#app/foundation/service/read-fields.ts';
import { SuggestionInput } from '#app/foundation/ui/boxes/suggestion-input.tsx';

/**
 * These three are set after the spread of the props, so a caller's own would be lost without a
 * word; left out of the type, they are a type error.
 */
type CustomerInputProps = Omit<
  ComponentProps<typeof SuggestionInput<DirectoryCustomer>>,
  'searchingText' | 'itemKey' | 'children'
>;

/** The box for a customer's name or phone, with the old customers that fit under it. */
export function CustomerInput(props: CustomerInputProps) {
  return (
    <SuggestionInput<DirectoryCustomer>
      {...props}
      searchingText="Searching old customers..."
      itemKey={({ id }) => readText(id)}
    >
      {({ businessName, orderCount, phone, address, city, pincode }) => (
        <>
          <span className="flex justify-between gap-3">
            <span className="min-w-0 break-words font-medium">{readText(businessName)}</span>
            <span className="shrink-0 text-slate-500 text-xs/5">{readAmount(orderCount) ?? 0} orders</span>
          </span>
          <span className="break-words text-slate-500 text-xs">
            {[phone, address, city, pincode].map(readText).filter(Boolean).join(' • ')}
          </span>
        </>
      )}
    </SuggestionInput>
  );
}
