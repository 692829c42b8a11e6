/*
 * Builds the `media` list of gallery entries that exercise the picture, attachment, player, share
 * and web components with sample data. The constants at the top derive file addresses from the
 * configured server, and the entries below reuse them, so one change there reaches many entries.
 * Entries made with `opener` call an imperative function on a press, while the others render a
 * component straight away. Small components such as `Photos`, `Shares` and `Screens` exist where
 * an entry needs state or navigation.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Toast } from '@/common/dialog';
import {
  AttachmentList,
  addPhotos,
  ImageGrid,
  MediaPlayer,
  PhotoField,
  previewPhoto,
  scanCode,
  showPictures,
} from '@/common/media';
import { useNavigation } from '@/common/navigation';
import { AppShare } from '@/common/share';
import { QKColors, space } from '@/common/theme';
import { HtmlDocument, MicroAppView, microAppPage, RichContentView } from '@/common/web';
import { env } from '@/core/config';
import { Opener, opener } from './opener';
import type { GalleryEntry } from './types';

/**
 * Cuts a trailing "API-1.0/" off the server URL and keeps the slash before it, since the paths
 * appended below have no leading slash. A URL with another ending passes through unchanged.
 */
const server = env.serverURL.replace(/API-1\.0\/$/, '');
/**
 * The order matters because other samples pick by position: 0 is the abacus, 1 the brush and 4 the
 * stage. The `!` after such an index only quiets the type checker, so shortening this list would
 * put undefined into those samples.
 */
const pictures = ['abacus', 'brush', 'palette', 'books', 'stage'].map((kind) => `${server}pictures/${kind}/1.png`);
const photo = { fullUrl: pictures[0]!, name: '珠心算课堂照片.png' };

/**
 * The two pictures come first so that `slice(0, 2)` below yields a list without the PDF. The PDF's
 * long name shows how a row copes with text that may not fit.
 */
const attached = [
  { FileName: '珠心算课堂照片.png', DocType: '.png', fullUrl: pictures[0]! },
  { FileName: '开放日合影.jpg', DocType: '.jpg', fullUrl: pictures[4]! },
  {
    FileName: '关于2026年秋季学期教材征订与库存盘点工作安排的通知（第三版）.pdf',
    DocType: '.pdf',
    fullUrl: `${server}notice.pdf`,
  },
];

/**
 * Holds the photos in state because the field gets its value from outside: each change goes
 * through the setter and returns as `photos`. It starts with one photo, so the filled state shows
 * at once.
 */
function Photos() {
  const [photos, onChange] = useState([photo]);
  return (
    <View style={styles.padded}>
      <PhotoField several photos={photos} onChange={onChange} target={{ functionType: 'OtherFiles' }} />
    </View>
  );
}

function Shares() {
  const navigation = useNavigation();
  const info = { title: '开放日', imageUrl: pictures[0]!, webpageUrl: 'share_info?id=1' };
  return <AppShare share_info={info} userInfo={{ user_type: 5 }} isZB cancel={() => {}} navigation={navigation} />;
}

/**
 * Takes the first `count` pictures, so `grid(3)` is named "ImageGrid, 3" and shows abacus, brush
 * and palette. There are five pictures, so a larger count would still show five under a name that
 * promises more.
 */
const grid = (count: number): GalleryEntry => ({
  name: `ImageGrid, ${count}`,
  render: () => (
    <View style={styles.padded}>
      <ImageGrid dataList={pictures.slice(0, count)} />
    </View>
  ),
});

const video = `${server}media/demo.mp4`;
const sound = `${server}media/demo.wav`;

/**
 * The template reads `pictures`, `video` and `sound` as the module loads, so those constants have
 * to stay above it.
 */
const article = `<h1>珠心算开放日</h1>
<p style="font-size:15px;color:#333">本周六上午九点，<b>文三路校区</b>举办开放日，欢迎家长带孩子来体验。<a href="https://localhost/">报名</a></p>
<p style="text-align:center"><img src="${pictures[0]}"></p>
<blockquote>请提前十分钟到校，带好水杯。</blockquote><script>alert('never')</script>
<div>联系电话：<a href="tel:02155512345">021-5551 2345</a><br><small>前台每天九点到晚上八点有人</small></div>
<video src="${video}"></video><p>课前导入音乐</p><audio src="${sound}"></audio>`;

const table = `<table border="1" width="100%"><tr><td>项目</td><td>金额</td></tr><tr><td>差旅费</td><td>1,280.00</td></tr></table>
<img src="${pictures[1]}" width="80"><a href="javascript:alert(1)">script</a> <a href="https://localhost/">page</a><script>document.body.textContent = 'script ran'</script>`;

function Screens() {
  const navigation = useNavigation();
  // Builds the route parameters for both QKIFrame buttons, which then differ in `showHeader`
  // alone.
  const page = (showHeader: boolean) => ({
    iframeInfo: { url: `${server}h5/questionnaire`, title: '调查问卷', showHeader },
  });
  return (
    <>
      <Opener text="QKFullVideo" onPress={() => navigation.navigate('QKFullVideo', { url: video })} />
      <Opener text="QKIFrame" onPress={() => navigation.navigate('QKIFrame', page(true))} />
      <Opener text="QKIFrame, no header" onPress={() => navigation.navigate('QKIFrame', page(false))} />
    </>
  );
}

export const media: GalleryEntry[] = [
  opener('showPictures', () => showPictures(pictures, 1)),
  opener('showPictures, one that does not load', () => showPictures(`${server}nothing.png`)),
  opener('previewPhoto, removable', () => previewPhoto(photo, () => Toast.info('removed'))),
  opener('addPhotos', async () => {
    // Waits for the whole picking to finish before reporting. An empty array joins to an empty
    // string, which is falsy, so the toast then reads "none".
    const added = await addPhotos({ functionType: 'OtherFiles' }, { most: 9 });
    Toast.info(added.map(({ name }) => name).join('\n') || 'none');
  }),
  opener('scanCode', async () => Toast.info(`scanned: ${await scanCode()}`)),
  { name: 'PhotoField', render: () => <Photos /> },
  {
    name: 'AttachmentList, pictures',
    render: () => (
      <View style={styles.padded}>
        <AttachmentList files={attached.slice(0, 2)} />
      </View>
    ),
  },
  {
    name: 'AttachmentList',
    render: () => (
      <View style={styles.padded}>
        <AttachmentList files={attached} />
      </View>
    ),
  },
  {
    name: 'AttachmentList, editor',
    // Uses the same three files as the entry before, so any difference on screen comes from
    // `noAction` and `hideLable`.
    render: () => (
      <View style={styles.padded}>
        <AttachmentList files={attached} noAction hideLable />
      </View>
    ),
  },
  { name: 'AppShare', render: () => <Shares /> },
  grid(1),
  grid(3),
  grid(4),
  grid(5),
  { name: 'Screens', render: () => <Screens /> },
  {
    name: 'MediaPlayer, video',
    render: () => (
      <View style={styles.page}>
        <MediaPlayer url={video} title="开放日" isShowPlayandFullScreen isStopPlay>
          <Text style={styles.text}>下面是屏幕自己的内容</Text>
        </MediaPlayer>
      </View>
    ),
  },
  {
    name: 'MediaPlayer, heard (3)',
    render: () => (
      <MediaPlayer url={sound} infoType={3} videoCover={pictures[4]} isShowPlayandFullScreen={false} isStopPlay />
    ),
  },
  { name: 'MediaPlayer, sound (4)', render: () => <MediaPlayer url={sound} infoType={4} isStopPlay /> },
  {
    name: 'MediaPlayer, nothing there',
    render: () => <MediaPlayer url={`${server}no.mp4`} isShowPlayandFullScreen={false} isStopPlay />,
  },
  {
    name: 'RichContentView',
    render: () => (
      <View style={styles.padded}>
        <RichContentView html={article} callback={showPictures} />
      </View>
    ),
  },
  {
    name: 'HtmlDocument',
    render: () => (
      <View style={styles.padded}>
        <HtmlDocument html={table} />
      </View>
    ),
  },
  {
    name: 'MicroAppView',
    // The fixed height of `styles.page` gives the view a bounded area to fill. Messages are turned
    // into JSON because the toast shows text.
    render: () => (
      <View style={styles.page}>
        <MicroAppView
          url={microAppPage('/#/Information/Manage/app')}
          onMessage={(message) => Toast.info(JSON.stringify(message))}
        />
      </View>
    ),
  },
];

const styles = StyleSheet.create({
  padded: { paddingHorizontal: 13, paddingVertical: space.s, backgroundColor: QKColors.whiteBackground },
  page: { height: 420 },
  text: { color: QKColors.default_color },
});
