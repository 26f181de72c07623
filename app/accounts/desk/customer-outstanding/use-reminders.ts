import { failureText } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { checkRows } from '#app/foundation/ui/forms/decide-row.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import type { CustomerOutstanding } from './records.ts';

export type Reminders = ReturnType<typeof useReminders>;

const NOT_POSSIBLE = 'Reminder can be sent only when the customer has phone number and Ready/Delivered balance.';

/** The customers whose last reminder had no answer. They outlive the page, as nothing else can tell whether it went out. */
const doubtful = new Set<string>();

/** Asks customers for what they owe, on WhatsApp: each once at a time. */
export function useReminders(outstanding: ServiceLoad<CustomerOutstanding[]>) {
  const { run, isBusy } = useLongRuns('balance reminders');

  const sendBalanceReminder = (customer: CustomerOutstanding) => {
    const { customerId, customerName, canSendReminder, reminderAmount } = customer;
    if (!canSendReminder) return showMessage(NOT_POSSIBLE);
    return run(customerId, async () => {
      const question = `Send balance reminder to ${customerName} for ${formatMoney(reminderAmount)}?`;
      const doubt = doubtful.has(customerId) ? ' The server gave no answer to the last one: it may have gone out.' : '';
      if (!(await askQuestion(question + doubt, { yes: 'Send' }))) return;
      // Who has just paid isn't asked for it.
      if (!(await checkRows([customer], outstanding, restsOn, nameOf, idOf)).stand) return;
      const path = `/accounts/customers/${encodeURIComponent(customerId)}/balance-reminder`;
      const answer = await sendChoice(path, { on401: 'refuse' });
      if (answer.ok) doubtful.delete(customerId);
      else if (answer.isLost) doubtful.add(customerId);
      // Not waited for: its button answers again while the message is read.
      showMessage(answer.ok ? 'Balance reminder sent on WhatsApp' : failureText(answer, 'Could not send reminder'), {
        title: customerName,
      });
    });
  };

  return { sendBalanceReminder, isSending: isBusy };
}

function restsOn({ reminderAmount }: CustomerOutstanding) {
  return { Balance: formatMoney(reminderAmount) };
}

const nameOf = ({ customerName }: CustomerOutstanding) => customerName;
const idOf = ({ customerId }: CustomerOutstanding) => customerId;
