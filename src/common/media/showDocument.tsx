import { showOverlay } from '../dialog';
import { later } from '../later';

const DocumentPage = later(() => import('./DocumentPage').then((m) => m.DocumentPage));

/** Shows a document of this app full screen. */
export const showDocument = (path: string) =>
  showOverlay((close) => <DocumentPage path={path} onClose={close} />, { from: 'full', label: '文件' });
