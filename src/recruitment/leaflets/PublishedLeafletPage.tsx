/*
 * Shows a leaflet's web page and chooses the header buttons by the way it was opened: publish and
 * save for a preview, share, copy and status changes for a listed leaflet, none for a share.
 * Publishing, saving and status changes run through `change`, which announces the result and
 * leaves the screen on success. Sharing and copying depend on the record in `ChooseTemp`, so the
 * opener must store it beforehand.
 */
import { useSelector } from 'react-redux';
import { Page } from '@/common/controls';
import { alert, confirm, type Sendable, send } from '@/common/dialog';
import { BarButton } from '@/common/header';
import { FINISHED, useSingleFlight } from '@/common/hooks';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { RichContentView } from '@/common/web';
import { saveTemp, updateTempStatus } from '@/core/actions/recruitment';
import type { RootState } from '@/core/store';
import { showDate, today } from '@/core/utils/dates';
import { configShare } from './configShare';
import { atBarButton, FirstUseHint, type HintStep } from './FirstUseHint';
import { isEnded, leafletsChanged, leafletUrls } from './leaflet';

export interface PublishedLeafletParams {
  /** The address of the template's page; for a preview the complete address. */
  url: string;
  /** A preview of the leaflet that the editor has just saved as `bkId`. */
  pre?: boolean;
  bkId?: string;
  /**
   * Absent in a preview, whose `url` is then loaded as it stands.
   */
  CustomizedID?: string;
  /** 1 active, 2 ended. */
  Status?: number;
  /**
   * The last day of the activity, on which enabling is still accepted.
   */
  DateEnd?: string;
  /** Hides the buttons. */
  previewMyShare?: boolean;
}

/**
 * Positions count from the right end of the header: 0.5 lies between the two preview buttons.
 */
const PREVIEW_HINT: HintStep[] = [
  { ...atBarButton(0.5), icons: ['icons.tuiguan_headerPublish', 'icons.tuiguan_headerSave'], guide: 'icons.yindao2' },
];
/**
 * Fits the three buttons of an active leaflet. Stop is at 0, copy at 1 and share at 2, so 1.5 lies
 * between copy and share.
 */
const PUBLISHED_HINT: HintStep[] = [
  { ...atBarButton(1.5), icons: ['icons.tuiguan_headerShare', 'icons.tuiguan_headerCopy'], guide: 'icons.yindao3' },
  { ...atBarButton(0), icons: ['icons.tuiguan_stop'], guide: 'icons.yindao8' },
];

/**
 * The keys are the status values sent to the server, and their type limits `onqiyong` to these
 * two.
 */
const STATUS_QUESTIONS = {
  1: '确认启用后，此微单便可以再次被分享，确定启用吗？',
  2: '确认停用后，此微单便不可以再被分享，确定停用吗？',
};

/** A leaflet's page. Its buttons depend on how it was opened. */
export function PublishedLeafletPage({ navigation, params }: ScreenProps<'TemplatePublishDetail'>) {
  const { url, pre, bkId = '', CustomizedID = '', DateEnd, previewMyShare } = params;
  const chosen = useSelector((state: RootState) => state.tuiguan.ChooseTemp);
  const ended = isEnded(params);
  const leave = () => navigation.returnTo('recruittemplate');

  // Publishing and saving pass no question and are sent at once.
  const [change] = useSingleFlight(async (operation: Sendable, question?: string) => {
    if (question && !(await confirm({ title: '提示', message: question }))) return;
    const { ok, unanswered } = await send(operation);
    // Without an answer the server may still have made the change, so the lists are told then too.
    // The screen, however, is left only on a confirmed success, so that the user can try again.
    if (ok || unanswered) leafletsChanged();
    if (!ok) return;
    leave();
    return FINISHED;
  });
  // Passes `leave` along, so `configShare` can end this screen as well.
  const [onShare] = useSingleFlight(() => configShare(chosen, url, CustomizedID, leave));
  // The comparison is strict, so a leaflet can be enabled on its last day but not the day after.
  // Without an end day the check is skipped, and stopping is never subject to it.
  const onqiyong = (status: keyof typeof STATUS_QUESTIONS) => {
    const lastDay = showDate(DateEnd, true);
    if (status === 1 && lastDay && today() > lastDay) return alert('', '启用失败，此活动已结束');
    return change(updateTempStatus(CustomizedID, status), STATUS_QUESTIONS[status]);
  };

  const buttons = pre ? (
    <>
      <BarButton
        title="发布"
        icon="icons.tuiguan_headerPublish"
        onPress={() => change(saveTemp({ publishStatus: 2, id: bkId }))}
      />
      <BarButton
        title="保存"
        icon="icons.tuiguan_headerSave"
        onPress={() => change(saveTemp({ publishStatus: 1, id: bkId }))}
      />
    </>
  ) : (
    <>
      {!ended && <BarButton title="分享" icon="icons.tuiguan_headerShare" onPress={onShare} />}
      <BarButton
        title="复制"
        icon="icons.tuiguan_headerCopy"
        onPress={() => navigation.navigate('TemplateEdit', { copy: true })}
      />
      {ended && <BarButton title="启用" icon="icons.tuiguan_qiyong" onPress={() => onqiyong(1)} />}
      {Number(params.Status) === 1 && <BarButton title="停用" icon="icons.tuiguan_stop" onPress={() => onqiyong(2)} />}
    </>
  );
  // For a share this yields false, which React renders as nothing.
  useHeader({ headerRight: () => !previewMyShare && buttons });

  return (
    <Page white>
      <RichContentView url={CustomizedID ? leafletUrls.leafletPage(url, CustomizedID) : url} />
      {!previewMyShare && !ended && (
        <FirstUseHint storageKey="FIRST_SET_PUBLISH" steps={pre ? PREVIEW_HINT : PUBLISHED_HINT} />
      )}
    </Page>
  );
}
