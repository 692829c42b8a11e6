import { useEffect, useState } from 'react';
import { WebView } from 'react-native-webview';
import { fileName } from '@/platform/fileName';
import { readFile, shareFile } from '@/platform/openFile';
import { Page } from '../controls';
import { Toast } from '../dialog';
import { BarButton, ScreenBar } from '../header';
import { EmptyView } from '../list';
import { documentLinks } from '../web/linkRules';
import { textPage } from './textPage';

interface Props {
  /** The URI of a file of this app. */
  path: string;
  onClose: () => void;
}

const unreadable = (
  <EmptyView first_title="无法显示该文件" second_title="请点击右上角的“分享”，用其他应用打开" inList />
);

/** Shows a document, text, sound or video. For iPhones, whose web view can read them. */
export function DocumentPage({ path, onClose }: Props) {
  const share = () =>
    shareFile(path).catch((error) => {
      console.warn('The file could not be shared', error);
      Toast.info('无法打开该类型文件，请到PC端进行下载查看');
    });
  const isText = /\.(txt|csv)$/i.test(path);
  return (
    <Page
      white
      bar={<ScreenBar title={fileName(path)} onBack={onClose} right={<BarButton title="分享" onPress={share} />} />}
    >
      {isText ? <TextFile path={path} /> : <FileView source={{ uri: path }} />}
    </Page>
  );
}

const FileView = ({ source }: { source: { uri: string } | { html: string } }) => (
  <WebView
    source={source}
    {...documentLinks}
    allowsInlineMediaPlayback
    // The system can still pass on what the view can't read, such as a document with a password.
    renderError={() => unreadable}
  />
);

function TextFile({ path }: { path: string }) {
  const [html, setHtml] = useState<string>();
  const [failed, setFailed] = useState(false);
  useEffect(() => {
    readFile(path).then(
      (data) => setHtml(textPage(data, /\.csv$/i.test(path))),
      () => setFailed(true),
    );
  }, [path]);
  if (failed) return unreadable;
  return html && <FileView source={{ html }} />;
}
