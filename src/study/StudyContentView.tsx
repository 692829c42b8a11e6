import { StyleSheet, View } from 'react-native';
import { showPictures } from '@/common/media';
import { space } from '@/common/theme';
import { RichContentView } from '@/common/web';
import { AUDIO, type StudyResource, VIDEO } from './records';
import { WebPageVideoPlayer } from './WebPageVideoPlayer';

/** The content of an article. `videoList` has the playback authorisations for its videos and recordings. */
export const StudyContentView = ({
  html,
  videoList = [],
}: {
  html?: string;
  videoList?: StudyResource['videoList'];
}) => (
  <RichContentView
    html={html}
    callback={showPictures}
    keepTagStyles
    renderMedia={(kind, { vid }) => (
      <View style={styles.medium}>
        <WebPageVideoPlayer
          infoType={kind === 'video' ? VIDEO : AUDIO}
          videoAuthInfo={videoList.find((entry) => entry.vid === vid)?.videoInfo}
        />
      </View>
    )}
  />
);

const styles = StyleSheet.create({ medium: { alignSelf: 'stretch', marginVertical: space.l } });
