/*
 * Shows one feedback entry in full with its sender, type, text and pictures. The id from the route
 * drives two independent things: loading the entry, and marking its message as read. Until there
 * is a reply, `NotLoaded` takes the place of the page and offers a retry.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Avatar } from '@/common/controls';
import { useLoaded } from '@/common/hooks';
import { NotLoaded } from '@/common/list';
import { ImageGrid } from '@/common/media';
import type { ScreenProps } from '@/common/navigation';
import { publicStyle, QKColors, space, tone } from '@/common/theme';
import { getFeedbackById } from '@/core/actions/other';
import { call } from '@/core/operation';
import { markRead } from '@/core/unread';
import { formatMsgTime } from '@/core/utils/dates';
import { FEEDBACK_MESSAGES, type FeedbackInfo } from './feedback';

export function FeedbackDetail({ params: { feedbackId } }: ScreenProps<'feedbackDetail'>) {
  // The id is also handed to `useLoaded` as the value to load for. Without an id no request is
  // made, and `reply` stays empty.
  const { reply, failed, reload } = useLoaded((id) => (id ? call(getFeedbackById(id)) : undefined), feedbackId);
  useEffect(() => {
    // Runs as soon as the screen opens with an id and does not wait for the entry, so the message
    // is marked even if loading fails. An effect is needed because this must not happen on each
    // render.
    if (feedbackId) markRead(FEEDBACK_MESSAGES, feedbackId);
  }, [feedbackId]);

  // Applies just when there is an id to load. Without one, a wait would not end, so the page is
  // drawn with blank fields.
  if (feedbackId && !reply) return <NotLoaded failed={failed} onRetry={reload} />;
  // A reply without `data_info` leaves this undefined, which is why the reads below use `?.`.
  const feedback: FeedbackInfo | undefined = reply?.data?.data_info;
  // `||` also replaces an empty string: a `url` of '' with a thumbnail 't.jpg' gives 't.jpg'. The
  // other properties of the entry are kept.
  const pictures = (feedback?.attachmentList ?? []).map((entry) => ({
    ...entry,
    url: entry.url || entry.thumb_url_480,
  }));
  // "暂无图片" needs a loaded entry with no attachments. If the entry itself is missing, an empty grid
  // is drawn, so the page does not claim that there are no pictures.
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <View style={styles.head}>
        <Avatar name={feedback?.createdRealName} picture={feedback?.createdUserIcon} size={40} color={tone.person} />
        <Text style={styles.name}>{feedback?.createdRealName}</Text>
        <Text style={styles.time}>{formatMsgTime(feedback?.createdDateStr)}</Text>
      </View>
      <View style={publicStyle.separator} />
      <Text style={styles.label}>反馈类型：</Text>
      <Text style={styles.text}>{feedback?.feedbackTypeName}</Text>
      <Text style={styles.label}>反馈详情：</Text>
      <Text style={styles.text} selectable>
        {feedback?.feedbackContent}
      </Text>
      <Text style={styles.label}>图片：</Text>
      {feedback && !pictures.length ? <Text style={styles.text}>暂无图片</Text> : <ImageGrid dataList={pictures} />}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.whiteBackground },
  content: { padding: space.l, paddingBottom: space.xl * 2 },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  name: { flex: 1, fontSize: 16, color: QKColors.default_color },
  time: { fontSize: 12, color: tone.placeholder },
  label: { marginTop: space.s, marginBottom: space.xs, fontSize: 13, color: tone.placeholder },
  text: { marginBottom: space.s, fontSize: 16, lineHeight: 24, color: QKColors.default_color },
});
