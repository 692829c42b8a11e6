/*
 * Pages through the user's shares and lets each be opened, shared again or shown as a poster.
 * Every row first gets its default cover, so the card and the handlers work with the same item.
 * The hint points at the first card's button bar and is therefore rendered only when there are
 * rows.
 */
import { useState } from 'react';
import { alert } from '@/common/dialog';
import { useSingleFlight } from '@/common/hooks';
import { EmptyView, PagedListView, usePagedList } from '@/common/list';
import { useNavigation } from '@/common/navigation';
import { QKWHs } from '@/common/theme';
import { shareList } from '@/core/actions/recruitment';
import { call } from '@/core/operation';
import { CARD_MARGIN, FIRST_BAR, ShareCard } from './cards';
import { configShare } from './configShare';
import { FirstUseHint, type HintStep } from './FirstUseHint';
import { isEnded, type ShareDetail, withDefaultCover } from './leaflet';
import { PosterPreview } from './PosterPreview';

/**
 * The bar of a share card has four equal cells and spans the window without the two card margins.
 */
const cellWidth = (QKWHs.width_window - 2 * CARD_MARGIN) / 4;
/**
 * Gives the middle of a cell, measured from the right edge of the screen. With cells 90 wide,
 * place 0 lies 3.5 × 90 = 315 beyond the margin and place 3 lies 45 beyond it.
 */
const atCell = (place: number) => ({ top: FIRST_BAR, right: CARD_MARGIN + (3.5 - place) * cellWidth });

/**
 * Follows the order and icons of the cells in `ShareCard`; a change there has to be repeated here,
 * or the hint points at the wrong cell.
 */
const HINT: HintStep[] = [
  { ...atCell(0), icons: ['icons.tuiguan_apply'], text: '暂无', guide: 'icons.yindao4', arrow: 'left' },
  { ...atCell(1), icons: ['icons.tuiguan_browse'], text: '88', guide: 'icons.yindao5', arrow: 'left' },
  { ...atCell(2), icons: ['icons.tuiguan_share'], text: '分享', guide: 'icons.yindao6' },
  { ...atCell(3), icons: ['icons.tuiguan_poster'], text: '海报', guide: 'icons.yindao7' },
];

/** The leaflets that the user has shared, with the results of each share. */
export function MyShareList() {
  const navigation = useNavigation();
  // The share whose poster is open; undefined means that no poster is shown.
  const [poster, setPoster] = useState<ShareDetail>();
  const shares = usePagedList<ShareDetail>({
    load: (pageIndex) => call(shareList({ pageIndex, pageSize: 15 }), 'err'),
    keyOf: (item) => item.ShareDetailID,
  });

  // Unlike the school's list, this doesn't store the leaflet first: `previewMyShare` hides the
  // buttons that would read it. A share without its leaflet doesn't open.
  const onOpen = ({ CustomizedInfo: leaflet }: ShareDetail) => {
    if (!leaflet) return;
    const { TemplateUrl: url = '', CustomizedID, Status, DateEnd } = leaflet;
    navigation.navigate('TemplatePublishDetail', { url, CustomizedID, Status, DateEnd, previewMyShare: true });
  };
  // The id comes from the share, not from the leaflet inside it. An ended leaflet gets a message,
  // and one that is absent is skipped.
  const [_onShare] = useSingleFlight(async ({ CustomizedInfo: leaflet, CustomizedID }: ShareDetail) => {
    if (isEnded(leaflet)) await alert('', '分享失败，此活动已结束');
    else if (leaflet) await configShare(leaflet, leaflet.TemplateUrl ?? '', CustomizedID);
  });
  const onShowHaibao = (item: ShareDetail) =>
    isEnded(item.CustomizedInfo) ? alert('', '生成海报失败，此活动已结束') : setPoster(item);

  return (
    <>
      <PagedListView
        list={shares}
        renderEmptyView={() => (
          <EmptyView first_title="您尚未分享过微单 " second_title="进入“学校微单”选一个吧" inList />
        )}
      >
        {(row) => {
          // The `&&` keeps an absent leaflet undefined, which the card accepts.
          const item = { ...row, CustomizedInfo: row.CustomizedInfo && withDefaultCover(row.CustomizedInfo) };
          return (
            <ShareCard
              item={item}
              onOpen={() => onOpen(item)}
              onShare={() => _onShare(item)}
              onPoster={() => onShowHaibao(item)}
            />
          );
        }}
      </PagedListView>
      {shares.rows.length > 0 && <FirstUseHint storageKey="FIRST_SET" steps={HINT} />}
      {poster && <PosterPreview item={poster} onClose={() => setPoster(undefined)} />}
    </>
  );
}
