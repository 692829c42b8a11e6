import { ownModule } from './ownModule';

export interface SocialMessage {
  /** "news" is a link to a web page. */
  type: string;
  title: string;
  description?: string;
  thumbImage: string;
  webpageUrl: string;
  imageUrl: string;
}

export interface SocialClient {
  /** `universalLink` is for iOS. Rejects when the platform refuses the app. */
  registerApp(appID: string, universalLink?: string): Promise<void>;
  isInstalled(): Promise<boolean>;
  /** Both reject when the user cancels. */
  shareToFriend(message: SocialMessage): Promise<void>;
  shareToTimeline(message: SocialMessage): Promise<void>;
}

const absent = async () => {
  throw new Error('This build has no client of the social platform.');
};

export const socialClient: SocialClient = ownModule<SocialClient>('SocialClient') ?? {
  registerApp: async () => {},
  isInstalled: async () => false,
  shareToFriend: absent,
  shareToTimeline: absent,
};
