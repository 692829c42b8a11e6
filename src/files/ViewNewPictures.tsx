/*
 * Turns the passed items into media and shows the one at `currentIndex`, in the viewer if it has a
 * kind and as a message otherwise. The buttons below appear in both cases, unless the item is only
 * for viewing.
 */
import { Page } from '@/common/controls';
import { ScreenBar } from '@/common/header';
import { useOnLeave } from '@/common/hooks';
import { EmptyView } from '@/common/list';
import { type MediaItem, MediaViewer } from '@/common/media';
import type { ScreenProps } from '@/common/navigation';
import { PreviewBar } from './PreviewBar';
import type { PreviewItem } from './routes';

/**
 * The wait between leaving the screen and calling the callback from the params, if there is one.
 */
const CALLBACK_MS = 200;

/**
 * An object without `kind` marks a file that has no preview. The picture test comes first, so a
 * '.PNG' is a picture whatever its `detail_type`.
 */
function mediaOf({ detail_type, file_type, thumb, media_url }: PreviewItem): MediaItem {
  if (detail_type === 'img' || file_type === '.PNG') return { kind: 'picture', picture: thumb };
  return detail_type === 'video' ? { kind: 'video', picture: thumb, url: media_url } : {};
}

/** Previews one file on black: a picture, a video's cover, or a message that the file must be downloaded. */
export function ViewNewPictures({ navigation, params }: ScreenProps<'ViewNewPictures'>) {
  const { lectures, currentIndex } = params;
  const items = lectures.map(mediaOf);
  useOnLeave(() => params.collbackgoback && setTimeout(params.collbackgoback, CALLBACK_MS));

  const item = lectures[currentIndex];
  const filename = params.filename ?? item?.name;
  // An index outside the list ends here too: the message is shown, and without an `item` the
  // buttons are left out.
  const block_empty = !items[currentIndex]?.kind;
  const startVideoPlayer = (source: string) => navigation.navigate('ViewVideo', { source });
  return (
    <Page white>
      {block_empty ? (
        <>
          <ScreenBar title={filename} />
          <EmptyView first_title="该文件无法直接预览，需要您下载后查看" inList />
        </>
      ) : (
        <MediaViewer
          items={items}
          index={currentIndex}
          title={filename}
          counted={false}
          onPlay={startVideoPlayer}
          onClose={() => navigation.goBack()}
        />
      )}
      {item && !item.only_view && <PreviewBar item={item} downloadOnly={!!params.isFromEmail} />}
    </Page>
  );
}
