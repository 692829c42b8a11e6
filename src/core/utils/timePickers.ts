interface PickerEntry {
  label: string;
  value: string;
  /** Offered once this entry is chosen. */
  children?: PickerEntry[];
}

const entry = (text: string, children?: PickerEntry[]): PickerEntry =>
  children ? { label: text, value: text, children } : { label: text, value: text };

const steps = (count: number, size = 1) => Array.from({ length: count }, (_, i) => String(i * size).padStart(2, '0'));

const hours = steps(24);
const halfHours = hours.flatMap((hour) => [`${hour}:00`, `${hour}:30`]);

/** Begin and end of a time range in half hours, on request under the weekdays. */
export function getWeekTimeDuration(withWeekdays = false): PickerEntry[] {
  const ranges = halfHours.map((begin, i) => {
    const ends = halfHours.slice(i + 1);
    return entry(
      begin,
      (ends.length ? ends : ['00:00']).map((end) => entry(end)),
    );
  });
  return withWeekdays ? [...'日一二三四五六'].map((day) => entry(`周${day}`, ranges)) : ranges;
}

/** A time range to the minute (in fives): hour, minute, "~", hour, minute. */
export function getTimeDuration5Cols(): PickerEntry[][] {
  const minutes = steps(12, 5);
  return [hours, minutes, ['~'], hours, minutes].map((column) => column.map((text) => entry(text)));
}

/** The rows of a day view: the day starts at 8. */
export const hourDataList = hours.map((_, i) => ({ hour: (i + 8) % 24 }));

export const weekDays = [...'一二三四五六日'].map((day, i) => ({ label: `周${day}`, value: String((i + 1) % 7) }));
