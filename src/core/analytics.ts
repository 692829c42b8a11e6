import { type AnalyticsEvent, analyticsClient as client } from '@/platform/analyticsClient';
import { deviceLocale } from '@/platform/locale';
import { type Feature, menuItems } from './analyticsFeatures';
import { env } from './config';

interface AnalyticsUser {
  uid: string;
  name: string;
  username: string;
  email: string;
  organizationId: string;
  organization: string;
  phone: string;
  picture: string;
  picturePath: '';
  gender: string;
  userType: string;
}

const actionMap = new Map<string, Feature>();
let isInitialized = false;
let initializationPromise: Promise<boolean> | undefined;

async function start(): Promise<boolean> {
  for (const row of menuItems) actionMap.set(row.Actionurl.toLowerCase(), row);
  if (!client) {
    console.warn('This build has no analytics client: no usage events are sent.');
    return false;
  }
  try {
    await client.configure({
      requiresConsent: true,
      consents: ['events', 'sessions', 'views', 'users', 'location'],
      logging: false,
      tamperingSalt: env.analyticsSalt,
      countryCode: deviceLocale().split('-').pop() || undefined,
    });
    if (!(await client.isInitialized())) {
      await client.init(env.analyticsURL, env.analyticsKey);
      await client.appLoadingFinished();
    }
    isInitialized = true;
  } catch (error) {
    console.error('The analytics client could not be started:', error);
    isInitialized = false;
    initializationPromise = undefined;
  }
  return isInitialized;
}

/** Runs `send` if the client is initialised. Never throws. */
function record(name: string, send: () => void) {
  if (!isInitialized) {
    if (client) console.warn('The analytics client is not initialised, the event was not recorded:', name);
    return;
  }
  try {
    send();
  } catch (error) {
    console.error('Failed to record event:', error);
  }
}

/** Reports how the app is used. */
export const countly = {
  /** Never rejects: resolves to whether the client is initialised. After a failure, the next call tries again. */
  initialize(): Promise<boolean> {
    initializationPromise ??= start();
    return initializationPromise;
  },

  getIsInitialized: () => isInitialized,

  /** The feature that a request path belongs to; always null before `initialize`. */
  getAction(path: string | undefined): Feature | null {
    const lowered = (path ?? '').toLowerCase();
    for (const [fragment, row] of actionMap) if (lowered.includes(fragment)) return row;
    return null;
  },

  sessionStart: () => client?.beginSession(),
  sessionStop: () => client?.endSession(),
  startEvent: (name: string) => record(name, () => client?.startEvent(name)),
  stopEvent: (event: AnalyticsEvent) => record(event.eventName, () => client?.endEvent(event)),

  recordEvent(eventName: string, segments: Record<string, string> = {}, eventCount = 1, duration = 0) {
    const event: AnalyticsEvent = { eventName, eventCount, segments };
    if (duration !== 0) event.eventDur = duration;
    record(eventName, () => client?.recordEvent(event));
  },

  recordUserData(user: AnalyticsUser) {
    if (!isInitialized) return;
    try {
      client?.setUserData({ ...user });
    } catch (error) {
      console.error('Failed to record user:', error);
    }
  },
};
