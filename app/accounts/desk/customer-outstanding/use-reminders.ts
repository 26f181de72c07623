import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/message-box.ts';
import type { CustomerOutstanding } from './records.ts';

export type Reminders = ReturnType<typeof useReminders>;

const NOT_POSSIBLE = 'Reminder can be sent only when the customer has phone number and Ready/Delivered balance.';

/** Asks customers for what they owe, on WhatsApp: each once at a time. */
export function useReminders() {
  const { run, isBusy } = useBusy();

  const sendBalanceReminder = (customer: CustomerOutstanding) => {
    const { customerId, customerName, canSendReminder, reminderAmount } = customer;
    if (!canSendReminder) return showMessage(NOT_POSSIBLE);
    return run(customerId, async () => {
      const question = `Send balance reminder to ${customerName} for ${formatMoney(reminderAmount)}?`;
      if (!(await askQuestion(question, { yes: 'Send' }))) return;
      const answer = await request(`/accounts/customers/${encodeURIComponent(customerId)}/balance-reminder`, {
        method: 'PATCH',
        on401: 'refuse',
      });
      // Not waited for: its button answers again while the message is read.
      showMessage(answer.ok ? 'Balance reminder sent on WhatsApp' : failureText(answer, 'Could not send reminder'));
    });
  };

  return { sendBalanceReminder, isSending: isBusy };
}
