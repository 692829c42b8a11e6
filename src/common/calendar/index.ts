export { addMonths } from '@/core/utils/dates';
export { CalendarHeader } from './CalendarHeader';
export { DateRangeCalendar, type DayRange } from './DateRangeCalendar';
export { LessonCalendar } from './LessonCalendar';
export { type DayMarks, MonthCalendar } from './MonthCalendar';
export { dateOf, dayLabel, WEEKDAYS } from './month';
