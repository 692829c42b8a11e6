import { WebView } from 'react-native-webview';
import { fileName } from '@/platform/fileName';
import { shareFile } from '@/platform/openFile';
import { Page } from '../controls';
import { Toast } from '../dialog';
import { BarButton, ScreenBar } from '../header';
import { EmptyView } from '../list';
import { documentLinks } from '../web/linkRules';

interface Props {
  /** The URI of a file of this app. */
  path: string;
  onClose: () => void;
}

/** Shows a PDF or an office document. For iPhones, whose web view can read them. */
export function DocumentPage({ path, onClose }: Props) {
  const share = () =>
    shareFile(path).catch((error) => {
      console.warn('The file could not be shared', error);
      Toast.info('无法打开该类型文件，请到PC端进行下载查看');
    });
  return (
    <Page
      white
      bar={<ScreenBar title={fileName(path)} onBack={onClose} right={<BarButton title="分享" onPress={share} />} />}
    >
      <WebView
        source={{ uri: path }}
        {...documentLinks}
        // The system can still pass on what the view can't read, such as a document with a password.
        renderError={() => <EmptyView first_title="无法显示该文件" inList />}
      />
    </Page>
  );
}
