export { CalendarHeader } from './CalendarHeader';
export { DateRangeCalendar, type DayRange } from './DateRangeCalendar';
export { LessonCalendar } from './LessonCalendar';
export { type DayMark, type DayMarks, MonthCalendar } from './MonthCalendar';
export { addMonths, dateOf, dayText, today, WEEKDAYS } from './month';
