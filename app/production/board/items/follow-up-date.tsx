/*
 * Binds a schedule date box to one item: the box shows the item's processingFollowUpDate, and a
 * chosen day goes out with the item's id. Other props pass through unchanged.
 */
import type { ProductionItem } from '#app/production/records/orders.ts';
import { useItemActions } from './item-actions.tsx';
import { ScheduleDate, type ScheduleDateProps } from './schedule-date.tsx';

type FollowUpDateProps = Omit<ScheduleDateProps, 'date' | 'onSave'> & { item: ProductionItem };

/** When the processing of an item is to be done. */
export function FollowUpDate({ item, ...box }: FollowUpDateProps) {
  const { saveProcessingFollowUp } = useItemActions();
  return (
    <ScheduleDate {...box} date={item.processingFollowUpDate} onSave={(day) => saveProcessingFollowUp(item.id, day)} />
  );
}
