/*
 * Draws the button that asks one customer for the balance, labelled with the reminder amount, or
 * "Send" where that is 0. The sending, its question and its messages are all in
 * `sendBalanceReminder`.
 */
import { MessageCircle } from 'lucide-react';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { CustomerOutstanding } from './records.ts';
import type { Reminders } from './use-reminders.ts';

type ReminderButtonProps = { customer: CustomerOutstanding; reminders: Reminders };

export function ReminderButton({ customer, reminders }: ReminderButtonProps) {
  const { customerId, canSendReminder, reminderAmount, reminderOrderNumbers } = customer;
  const isSending = reminders.isSending(customerId);
  // It is `aria-disabled`, not `disabled`, so a press still reaches `sendBalanceReminder`, which
  // refuses by checking `canSendReminder` itself. The look alone stops nothing.
  return (
    <Button
      small
      busy={isSending}
      // Pressed all the same it says why: phones show no tooltip.
      aria-disabled={!canSendReminder}
      title={canSendReminder ? `Send for ${reminderOrderNumbers}` : 'Needs phone and Ready/Delivered balance'}
      onClick={() => reminders.sendBalanceReminder(customer)}
      className={classNames('tabular-nums', !canSendReminder && 'cursor-not-allowed! opacity-50')}
    >
      {/* In a table the column says what it is. */}
      {!isSending && <MessageCircle className="size-3.5 [td_&]:hidden" aria-hidden />}
      {reminderAmount > 0 ? formatMoney(reminderAmount) : 'Send'}
    </Button>
  );
}
