import { StatusBar } from 'expo-status-bar';
import { type Ref, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isOneAway, Overlay } from '@/common/dialog';
import { BarButton, ScreenBar } from '@/common/header';
import { type ScreenProps, useHeader, useIsSeen, useNavigation } from '@/common/navigation';
import { type ShareInfo, ShareSheet } from '@/common/share';
import { QKColors } from '@/common/theme';
import {
  MicroAppView,
  microAppPage,
  type NewsForm,
  newsFormPage,
  type PageMessage,
  type WebPageHandle,
} from '@/common/web';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';
import { webAddress } from '@/platform/links';
import { sharedItem } from './addresses';
import { useBackgroundMusic } from './useBackgroundMusic';
import { useTopicMedia } from './useTopicMedia';

/** One item of the micro-app, or a complete document with background music. */
export function NewDetail({ navigation, params: { path, infoType, pdf, bgm } }: ScreenProps<'NewDetail'>) {
  const isDocument = sameValue(pdf, 'true');
  const [edition, setEdition] = useState(0);
  const toggleMusic = useBackgroundMusic(isDocument ? bgm : undefined, edition);
  useHeader({ swipe: sameValue(pdf, 'false') });
  const handleMessage = (message: PageMessage) => {
    if (message.type === 'play') toggleMusic();
    if (message.type === 'nav-to' && message.path)
      navigation.navigate('NewDetail', { path: `${message.path}/0`, infoType: message.infoType });
  };
  return (
    <InformationPage
      url={isDocument ? path : microAppPage(`/#${path}`)}
      infoType={infoType}
      onMessage={handleMessage}
      onRebuilt={setEdition}
    />
  );
}

/** A topic. Its player can be controlled from the lock screen or continue in a small window. */
export function TopicDetail({ navigation, params: { path, infoType } }: ScreenProps<'TopicDetail'>) {
  const page = useRef<WebPageHandle>(null);
  const followMedia = useTopicMedia(page);
  const handleMessage = (message: PageMessage, isEdited: boolean) => {
    followMedia(message);
    if (message.type !== 'nav-to' || !message.path) return;
    const next = { path: `${message.path}/0`, infoType: message.infoType };
    if (isEdited) navigation.navigate('TopicDetail', next);
    else navigation.openOverHome('TopicDetail', next);
  };
  return <InformationPage ref={page} url={microAppPage(`/#${path}`)} infoType={infoType} onMessage={handleMessage} />;
}

interface Props {
  url: string;
  /** Articles (1) get a top bar with a back button; other pages draw their own. */
  infoType?: number | string;
  /**
   * Called for every message, including those that this component handles itself. `isEdited`: a form is open here or in
   * an earlier screen, so the open screens must stay.
   */
  onMessage: (message: PageMessage, isEdited: boolean) => void;
  /** Called after the page was reloaded because of an edit; `edition` counts the reloads. */
  onRebuilt?: (edition: number) => void;
  ref?: Ref<WebPageHandle>;
}

function InformationPage({ url, infoType, onMessage, onRebuilt, ref }: Props) {
  const navigation = useNavigation();
  const { top } = useSafeAreaInsets();
  const [hiddenStatusBar, setHiddenStatusBar] = useState(false);
  const [form, setForm] = useState<NewsForm>();
  const [edition, setEdition] = useState(0);
  const [shared, setShared] = useState<ShareInfo>();
  const [failed, setFailed] = useState(false);
  const rebuilding = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(rebuilding.current), []);

  const isSeen = useIsSeen();
  const closeForm = () => setForm(undefined);
  const rebuild = () => {
    closeForm();
    setHiddenStatusBar(false);
    setEdition(edition + 1);
    onRebuilt?.(edition + 1);
  };
  const handleMessage = (message: PageMessage) => {
    const { type, formType, informationType } = message;
    if (type === 'nav-back') navigation.goBack();
    if (type === 'form-update') setForm({ formType, informationType });
    if (type === 'close-form') closeForm();
    if (type === 'video-fullscreen') setHiddenStatusBar(true);
    if (type === 'quite-fullscreen') setHiddenStatusBar(false);
    if (type === 'to-share') setShared((open) => sharedItem(message) ?? open);
    if (type === 'update-success') {
      clearTimeout(rebuilding.current);
      rebuilding.current = setTimeout(rebuild, 200);
    }
    onMessage(message, !!form || isOneAway());
  };

  // A page that failed to load shows no back button, and an iPhone has none of its own.
  const hasBar = sameValue(infoType, 1) || failed || !webAddress(url);
  return (
    <View style={[styles.page, !hasBar && !hiddenStatusBar && { paddingTop: top }]}>
      {hiddenStatusBar && <StatusBar hidden />}
      {hasBar && <ScreenBar />}
      <MicroAppView
        key={edition}
        ref={ref}
        url={url}
        // A topic goes on in a small window, unless its page is paused on the way there.
        playsOn={!!ref}
        onMessage={handleMessage}
        onLoadEnd={(ok) => setFailed(!ok)}
      />
      {shared && <ShareSheet isFullPath share_info={shared} cancel={() => setShared(undefined)} />}
      {form && (
        <Overlay from="full" onClose={closeForm} away={!isSeen} label="编辑">
          <View style={styles.page}>
            <ScreenBar title="编辑" left={<BarButton title={QKI18n.get('Cancel')} onPress={closeForm} />} />
            <MicroAppView url={newsFormPage(form)} onMessage={handleMessage} />
          </View>
        </Overlay>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: QKColors.whiteBackground } });
