/*
 * Merges the route tables of the messaging areas into one; if two tables shared a name, the later
 * one would win.
 */
import { calendarRoutes } from './calendar/routes';
import { chatRoutes } from './chat/routes';
import { infoShareRoutes } from './infoshare/routes';
import { mailRoutes } from './mail/routes';
import { memosRoutes } from './memos/routes';
import { noticesRoutes } from './notices/routes';

export const messagingRoutes = {
  ...noticesRoutes,
  ...chatRoutes,
  ...mailRoutes,
  ...memosRoutes,
  ...calendarRoutes,
  ...infoShareRoutes,
};
