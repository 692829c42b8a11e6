/*
 * Loads one log by its id, shows it with its comments, and lets the user write or delete comments.
 * UserLogDetail owns the reading of the log and decides between content, spinner, retry and the
 * notice; CommentedLog is mounted only once there is a log to show, and owns the comments.
 * Withdrawing, writing and deleting go through useSingleFlight and send. Where a request stays
 * unanswered its outcome is unknown, so the data is reloaded instead of being assumed unchanged.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { CommentList, CommentRow } from '@/common/comments';
import { CommentInputBar, Page } from '@/common/controls';
import { actionSheet, confirm, QKLoading, send } from '@/common/dialog';
import { FormScroll } from '@/common/form';
import { BarButton, ScreenBar } from '@/common/header';
import { FINISHED, useLoaded, useSingleFlight } from '@/common/hooks';
import { EmptyPicture, FailedFooter, LoadFailure, LoadingFooter } from '@/common/list';
import { PhotoGrid } from '@/common/media';
import type { ScreenProps } from '@/common/navigation';
import { share } from '@/common/share';
import { pictureOf, QKColors, space, tone } from '@/common/theme';
import {
  DeleteUserLogEvaluation,
  dr_GetUserLogEvaluation,
  dr_RecallUserLog,
  dr_SaveUserLogEvaluation,
  logToRead,
  setUserLogIsReaded,
} from '@/core/actions/worklogs';
import { env } from '@/core/config';
import { call, run } from '@/core/operation';
import type { RootState } from '@/core/store';
import { QKI18n } from '@/core/text';
import { refreshUnread } from '@/core/unread';
import { getLogTypeTitle } from '@/core/utils/codes';
import { sameValue } from '@/core/utils/values';
import { RepairTag } from './list/UserLogListItem';
import { LOG_MESSAGES, planLabel, type WholeLog, WITHDRAWN } from './records';
import { Writer } from './Writer';

/**
 * Number of names a receiver line shows before the user expands it.
 */
const FIRST_NAMES = 4;

/** One submitted log with its comments. Its author can withdraw and share it. */
export function UserLogDetail({ navigation, params }: ScreenProps<'userLogDetail'>) {
  const { UserLogID } = params;
  // Compared with the author's uid to offer the buttons, and with a comment's UserID to offer
  // deletion.
  const uid = useSelector((state: RootState) => state.user.userInfo?.uid);
  const reading = useLoaded((id: string) => call(logToRead(id)), UserLogID);
  const came: WholeLog | undefined = reading.reply?.data?.data_info;
  // A reply without a UserLogID and a log with the withdrawn status are treated alike: log is
  // undefined, and the notice appears once loading has ended without failure.
  const log = came?.UserLogID && !sameValue(came.Status, WITHDRAWN) ? came : undefined;
  useEffect(() => {
    // The unread logs are reloaded after the response: before it they would still contain this one.
    run(setUserLogIsReaded({ UserLogId: UserLogID })).then(() => refreshUnread(LOG_MESSAGES));
  }, [UserLogID]);

  // The steps run in order: choose, send, inform the opener, leave. Choosing anything but the
  // first option ends it before a request is made.
  const [withdraw] = useSingleFlight(async () => {
    const options = ['撤回', QKI18n.get('Cancel')];
    // The result is the index of the chosen option, so 0 is "撤回" and has to stay first in options,
    // which destructiveButtonIndex also relies on.
    if ((await actionSheet({ title: '发送后1小时内可撤回', options, destructiveButtonIndex: 0 })) !== 0) return;
    const { ok, unanswered } = await send(dr_RecallUserLog({ userLogID: UserLogID }));
    // The server may have withdrawn the log although no answer came. Reloading shows its real
    // state, and the opener is told that something may have changed while this screen stays open.
    if (unanswered) {
      reading.reload();
      params.viewCallback?.({ is_changed: true });
    }
    // From here on the withdrawal is confirmed, so the opener's callbacks run and the screen
    // closes.
    if (!ok) return;
    params.callback?.();
    params.viewCallback?.({});
    navigation.goBack();
    // Returned only on the path that leaves the screen; the cancelled and failed paths return
    // undefined.
    return FINISHED;
  });
  // Builds the shared card from the loaded log. The description is limited to the first 80
  // characters, while the page address uses the UserLogID from the route and infoID uses the log's
  // own id.
  const passOn = ({ RealName = '', LogType, LogContent = '', OrganizationType, id }: WholeLog) =>
    share(
      {
        title: `${RealName} - ${getLogTypeTitle(LogType)}`,
        description: LogContent.slice(0, 80),
        imageUrl: env.sharePicture,
        webpageUrl: `share/shareWorkLog?drlogid=${UserLogID}`,
      },
      { infoID: id, isZB: Number(sameValue(OrganizationType, 1)), navigation },
    );

  // Depends on log, so the buttons are absent while loading, after a failure and for a withdrawn
  // log.
  const buttons = log && log.userInfo?.uid === uid && (
    <>
      <BarButton title="更多" icon="icons.nav_more" onPress={withdraw} />
      <BarButton title="分享" icon="icons.ico_share" onPress={() => passOn(log)} />
    </>
  );
  // The three states in the middle exclude each other as far as the notice is concerned: it needs
  // both loading and failed to be false, so a failed request is not presented as a withdrawn log.
  return (
    <Page white bar={<ScreenBar title="详情" right={buttons} />}>
      {log ? (
        <CommentedLog log={log} uid={uid} />
      ) : (
        <View style={styles.middle}>
          {reading.loading && <QKLoading />}
          {reading.failed && <LoadFailure onRetry={reading.reload} />}
          {!reading.loading && !reading.failed && <WithdrawnLogNotice />}
        </View>
      )}
    </Page>
  );
}

const WithdrawnLogNotice = () => (
  <EmptyPicture source={pictureOf('icons.big_cry')}>
    <Text style={styles.beside}>抱歉，此日志已撤回，请查看其他内容</Text>
  </EmptyPicture>
);

function CommentedLog({ log, uid }: { log: WholeLog; uid?: string }) {
  const { UserLogID } = log;
  // Keyed by the log's id. Until the first reply the total passed to the list is undefined rather
  // than 0, which keeps "not loaded yet" apart from "no comments".
  const comments = useLoaded((userLogID: string) => call(dr_GetUserLogEvaluation({ userLogID })), UserLogID);

  // The input bar passes done along with the text; it is called only after a confirmed save.
  const [write] = useSingleFlight(async (Content: string, done: () => void) => {
    // A reply can carry result false when the log has been withdrawn meanwhile. Only its message
    // is replaced here, before send receives it; the other fields stay as they came.
    const saving = call(dr_SaveUserLogEvaluation({ UserLogID, Content })).then((reply) =>
      reply.data?.result === false ? { ...reply, message: '日志已撤回，请稍后查看新日志' } : reply,
    );
    const { ok, unanswered } = await send(saving);
    if (ok) done();
    // An unanswered save may still have stored the comment, so the list is reloaded then too, but
    // without calling done.
    if (ok || unanswered) comments.reload();
  });
  // Offered only on rows whose UserID equals uid. Nothing is sent unless the question is
  // confirmed.
  const [remove] = useSingleFlight(async (id: string) => {
    const question = { title: '是否删除此评论?', message: '点击确认删除此评论!否则点击取消！', destructive: true };
    if (!(await confirm({ ...question, buttons: ['取消', '确认'] }))) return;
    const { ok, unanswered } = await send(DeleteUserLogEvaluation({ id }), { done: '删除成功', failed: 'loginFailed' });
    if (ok || unanswered) comments.reload();
  });

  return (
    <>
      <FormScroll>
        <LogBody log={log} />
        <CommentList total={comments.reply?.rows.length} empty="暂无评论">
          {comments.rows.map((row) => (
            <CommentRow
              key={row.id}
              name={row.userInfo?.name}
              picture={row.userInfo?.icon}
              content={row.Content}
              date={row.CreatedDate}
              onDelete={row.UserID === uid ? () => remove(row.id) : undefined}
            />
          ))}
          {comments.loading && !comments.reply && <LoadingFooter />}
          {comments.failed && <FailedFooter onPress={comments.reload} />}
        </CommentList>
      </FormScroll>
      <CommentInputBar onCommentCallback={write} />
    </>
  );
}

/**
 * The defaults cover only missing fields: without them, slice, map and length below would fail on
 * undefined.
 */
function LogBody({ log }: { log: WholeLog }) {
  const { LogDate = '', FileList = [], ReceiveUserList = [], ReceiveGroup = [] } = log;
  // Both a position name and the repair flag are required. Such a log gets the tag, and its time
  // is shown as the first 10 characters of LogDate followed by a fixed 18:00.
  const isRepair = !!log.PositionName && !!log.IsRepair;
  const plan = planLabel(log.LogType);
  // A single file gets one wide column and prefers its thumbnail. Two or four files use two
  // columns, which fills each row; other counts use three, so five files give rows of three and
  // two.
  const alone = FileList.length === 1;
  // Receivers may arrive as plain names or as objects, and both are reduced to a name.
  const people = ReceiveUserList.map((person) => (typeof person === 'string' ? person : person.RealName));
  // The label is shown even when the text is empty; only the text element is left out.
  const section = (label: string, text?: string) => (
    <View style={styles.section}>
      <Text style={styles.label}>{label}：</Text>
      {!!text && (
        <Text style={styles.text} selectable>
          {text}
        </Text>
      )}
    </View>
  );
  return (
    <View style={styles.body}>
      <Writer
        name={log.userInfo?.name}
        picture={log.userInfo?.icon}
        detail={isRepair ? `${LogDate.slice(0, 10)} 18:00` : LogDate}
      >
        {isRepair && <RepairTag />}
      </Writer>
      {section(getLogTypeTitle(log.LogType), log.LogContent)}
      {!!plan && section(plan, log.PlanLogContent)}
      {FileList.length > 0 && (
        <View style={styles.section}>
          <Text style={styles.label}>附件：</Text>
          <PhotoGrid
            photos={FileList}
            columns={alone ? 1 : [2, 4].includes(FileList.length) ? 2 : 3}
            aspect={alone ? 1.74 : 1}
            picture={(file) => (alone && file.thumb_url) || file.image_url}
          />
        </View>
      )}
      <View style={styles.receivers}>
        <Names label={QKI18n.get('Recipient')} names={people} />
        <Names label={QKI18n.get('ReciveGroup')} names={ReceiveGroup.map((group) => group.UserGroupName)} />
      </View>
    </View>
  );
}

/**
 * Lists names after a label, or renders nothing for an empty list. With six names the first four
 * and the "More" button appear; pressing it raises shown to six, which also removes the button.
 */
function Names({ label, names }: { label: string; names: (string | undefined)[] }) {
  const [shown, setShown] = useState(FIRST_NAMES);
  if (names.length === 0) return null;
  return (
    <Text style={styles.beside}>
      {`${label}：${names.slice(0, shown).join(', ')} `}
      {shown < names.length && (
        <Text role="button" style={styles.more} onPress={() => setShown(names.length)}>
          {QKI18n.get('More')}
        </Text>
      )}
    </Text>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  body: { gap: space.l, padding: 13, paddingTop: space.l },
  section: { gap: space.s },
  label: { fontSize: 15, fontWeight: '600', color: QKColors.default_color },
  text: { fontSize: 15, lineHeight: 24, color: QKColors.default_color },
  receivers: {
    gap: space.xs,
    paddingTop: space.m,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  beside: { fontSize: 13, lineHeight: 22, color: tone.placeholder },
  more: { color: tone.brand },
});
