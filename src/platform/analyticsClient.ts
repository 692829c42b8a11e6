import { ownModule } from './ownModule';

export interface AnalyticsEvent {
  eventName: string;
  eventCount: number;
  segments: Record<string, string>;
  /** In seconds. */
  eventDur?: number;
}

export interface AnalyticsSettings {
  /** Records only what `consents` lists. */
  requiresConsent: boolean;
  consents: string[];
  logging: boolean;
  /** Guards the parameters of the client's requests against tampering. */
  tamperingSalt: string;
  countryCode?: string;
}

export interface AnalyticsClient {
  configure(settings: AnalyticsSettings): Promise<void>;
  isInitialized(): Promise<boolean>;
  init(serverURL: string, appKey: string): Promise<void>;
  appLoadingFinished(): Promise<void>;
  beginSession(): void;
  endSession(): void;
  startEvent(name: string): void;
  /** Ends the event of that name and sends it with the time since its start. */
  endEvent(event: AnalyticsEvent): void;
  recordEvent(event: AnalyticsEvent): void;
  setUserData(data: Record<string, string>): void;
}

/** null if this build has no analytics client. */
export const analyticsClient = ownModule<AnalyticsClient>('AnalyticsClient');
