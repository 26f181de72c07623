/** Whether a record is the one that was sent. Days may come back with a time, and empty texts as none. */
export function holdsAll(record: object, sent: object): boolean {
  const stored: Record<string, unknown> = { ...record };
  return Object.entries(sent).every(([name, value]) => {
    const own = stored[name] ?? '';
    return own === (value ?? '') || (IS_DAY.test(String(value)) && String(own).slice(0, 10) === value);
  });
}

const IS_DAY = /^\d{4}-\d\d-\d\d$/;
