/*
 * Draws the sheet of share targets and carries out the choice. The item is turned into one message
 * for the social client; the friend and timeline options send it through shareWith, which checks
 * for the installed app, shows the result and runs the callback. The school option sends nothing
 * itself: it closes the sheet and opens another screen. Whether that option appears depends on the
 * user and on where the item comes from.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { toastShort } from '@/common/dialog';
import type { Navigation } from '@/common/navigation';
import { isIPhoneX, Picture, type PictureName, QKColors, QKFontSizes } from '@/common/theme';
import { env } from '@/core/config';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { isPrincipal } from '@/core/utils/people';
import { sameValue } from '@/core/utils/values';
import { socialClient } from '@/platform/socialClient';

export interface ShareInfo {
  /** Empty for a link to a web page. */
  type?: string;
  title: string;
  description?: string;
  imageUrl: string;
  /** Relative to the base address for shared pages, unless `isFullPath` is set. */
  webpageUrl: string;
}

interface Props {
  share_info: ShareInfo;
  userInfo?: { user_type?: number | string } | null;
  /** The item comes from headquarters. */
  isZB?: boolean | number | string;
  isTeacherZone?: boolean;
  isFullPath?: boolean;
  infoID?: string;
  cancel: () => void;
  /** Called after a successful share. */
  callback?: () => void;
  /** Called on every press of an option, before anything else. */
  shareClick?: () => void;
  navigation?: Pick<Navigation, 'open'>;
}

const socialMessage = (info: ShareInfo, isFullPath = false) => ({
  type: info.type || 'news',
  title: info.title,
  description: info.description?.slice(0, 80),
  thumbImage: info.imageUrl,
  imageUrl: info.imageUrl,
  webpageUrl: isFullPath ? info.webpageUrl : env.shareURL + info.webpageUrl,
});

/**
 * Where an item can be shared to: a friend, one's timeline or, for a principal with an item of headquarters, a channel
 * of the member school. Screens open it with `share`.
 */
export function AppShare(props: Props) {
  const { userInfo, isZB, isTeacherZone, infoID, cancel, callback, navigation } = props;
  // Undefined as long as the store has no login information. That counts as not installed.
  const installed = useSelector((state: RootState) => state.user.thridLoginEnvInfo?.wechat);
  const message = socialMessage(props.share_info, props.isFullPath);

  // Runs one share. The done text and the callback follow only if the promise resolves; a
  // rejection ends here and is not passed to the caller.
  const shareWith = async (share: () => Promise<void>, done: string, refused?: string) => {
    if (!installed) return toastShort('没有安装微信软件，请您安装微信之后再试');
    try {
      await share();
    } catch {
      // Only the friend option passes a text for this. A refused timeline share ends silently.
      if (refused) toastShort(QKI18n.get(refused));
      return;
    }
    toastShort(QKI18n.get(done));
    callback?.();
  };
  const toFriend = () => shareWith(() => socialClient.shareToFriend(message), '微信好友分享成功', '取消微信分享');
  // The timeline gets the same message without its description.
  const toTimeline = () => {
    const { description: _, ...rest } = message;
    return shareWith(() => socialClient.shareToTimeline(rest), '微信朋友圈分享成功');
  };
  // Closes the sheet before the screen opens, so that it does not stay above it. The callback prop
  // is not called on this path; the opened screen gets a callback of its own that shows the toast.
  const toSchool = () => {
    cancel();
    navigation?.open('shareto_school', { infoID, callback: () => toastShort('盟校频道分享成功') });
  };

  const option = (label: string, picture: PictureName, share: () => void) => (
    <Pressable
      role="button"
      style={({ pressed }) => [styles.option, pressed && styles.pressed]}
      onPress={() => {
        // Runs even if the share is then refused because the app is not installed.
        props.shareClick?.();
        share();
      }}
    >
      <Picture name={picture} size={60} />
      <Text style={styles.label}>{QKI18n.get(label)}</Text>
    </Pressable>
  );
  // Number() brings the forms of isZB together: 1, '1' and true all give 1, while a missing value
  // gives NaN and hides the option.
  const toChannel = isPrincipal(userInfo) && sameValue(Number(isZB), 1) && !isTeacherZone;
  return (
    <View style={styles.sheet}>
      <View style={styles.options}>
        {option('微信好友', 'icons.share_wechat', toFriend)}
        {option('微信朋友圈', 'icons.share_friends', toTimeline)}
        {toChannel && option('盟校平台', 'icons.share_school', toSchool)}
      </View>
      <Pressable role="button" onPress={cancel} style={({ pressed }) => [styles.cancel, pressed && styles.pressed]}>
        <Text style={styles.cancelText}>{QKI18n.get('cancel')}</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: QKColors.bodybj },
  options: { flexDirection: 'row', justifyContent: 'space-evenly', alignItems: 'center', height: 124 },
  option: { alignItems: 'center', gap: 6 },
  pressed: { opacity: 0.6 },
  label: { color: QKColors.default, fontSize: QKFontSizes.content },
  cancel: {
    height: isIPhoneX ? 81 : 49,
    paddingTop: isIPhoneX ? 16 : 0,
    alignItems: 'center',
    justifyContent: isIPhoneX ? 'flex-start' : 'center',
    backgroundColor: QKColors.whiteBackground,
  },
  cancelText: { color: QKColors.default_color, fontSize: QKFontSizes.listheader },
});
