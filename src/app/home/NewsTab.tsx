/*
 * Shows the news page of the web micro-app below the status bar and turns its messages into native
 * actions. A message can open the detail screen, start a scan, or fill `form`, which puts a second
 * web page in an overlay above the first. Both pages report to the same `hear`, so the form page
 * can close itself with a message and thereby clear the state that the back button clears too.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { Overlay } from '@/common/dialog';
import { ScreenBar } from '@/common/header';
import { type Navigation, useIsSeen } from '@/common/navigation';
import { QKColors } from '@/common/theme';
import { MicroAppView, microAppLogin, type NewsForm, newsFormPage, type PageMessage } from '@/common/web';
import type { RootState } from '@/core/store';
import { sameValue } from '@/core/utils/values';
import { scan } from './scans';

/** The news management, a page of the web micro-app. */
export function NewsTab({ navigation }: { navigation: Navigation<'Home'> }) {
  const { top } = useSafeAreaInsets();
  const userInfo = useSelector((state: RootState) => state.user.userInfo);
  const [form, setForm] = useState<NewsForm>();
  // Passed on inverted as `away`, so the overlay learns when this screen is not the one being
  // seen.
  const isSeen = useIsSeen();
  const closeForm = () => setForm(undefined);

  const hear = (message: PageMessage) => {
    const { type, path, infoType, pdf, bgm, informationType, formType } = message;
    if (type === 'nav-to') {
      // A `pdf` that matches 'true' keeps the path as it came. For other articles '/0' is
      // appended, so 'a/b' becomes 'a/b/0'.
      navigation.navigate('NewDetail', { path: sameValue(pdf, 'true') ? path : `${path}/0`, infoType, pdf, bgm });
    }
    if (type === 'to-scan') scan(navigation);
    if (type === 'new-form') setForm({ informationType, formType });
    if (type === 'close-form') closeForm();
  };

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <MicroAppView url={microAppLogin(userInfo, 'Information/Manage/app')} onMessage={hear} />
      {form && (
        <Overlay from="full" onClose={closeForm} away={!isSeen} label="新增">
          <View style={styles.form}>
            <ScreenBar title="新增" onBack={closeForm} />
            <MicroAppView url={newsFormPage(form)} onMessage={hear} />
          </View>
        </Overlay>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.whiteBackground },
  form: { flex: 1, backgroundColor: QKColors.whiteBackground },
});
