export { CalendarDetail } from './CalendarDetail';
export { CalendarItems } from './CalendarItems';
export { MyCalendar } from './MyCalendar';
