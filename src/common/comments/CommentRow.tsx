import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { QKColors, space, tone } from '@/common/theme';
import { formatMsgTime } from '@/core/utils/dates';
import { MARGIN } from '../articles';
import { Avatar, Tap } from '../controls';

interface Props {
  name?: string;
  /** The name whose first character replaces a missing picture, if it isn't `name`. */
  letterOf?: string;
  picture?: string;
  /** For a reply: the name of the person it answers. */
  answers?: string;
  content?: string;
  /** "yyyy-MM-dd hh:mm:ss". */
  date?: string;
  /** At the end of the name's line, such as a like. */
  corner?: ReactNode;
  /** Shows "删除" beside the time. */
  onDelete?: () => void;
  onPress?: () => void;
}

/** One comment, or one reply to it. */
export function CommentRow({ name, letterOf, picture, answers, content, date, corner, onDelete, onPress }: Props) {
  const isReply = answers !== undefined;
  const body = (
    <>
      <Avatar name={letterOf || name} picture={picture} size={isReply ? 24 : AVATAR} color={tone.person} />
      <View style={styles.words}>
        <View style={styles.line}>
          <Text style={styles.name} numberOfLines={1}>
            {name}
            {isReply && <Text style={styles.grey}> 回复 </Text>}
            {answers}
          </Text>
          {corner}
        </View>
        <Text style={styles.content} selectable={!onPress}>
          {content}
        </Text>
        <View style={styles.line}>
          <Text style={styles.time}>{formatMsgTime(date)}</Text>
          {onDelete && (
            <Tap hitSlop={14} onPress={onDelete}>
              <Text style={styles.delete}>删除</Text>
            </Tap>
          )}
        </View>
      </View>
    </>
  );
  if (!onPress) return <View style={[styles.row, isReply && styles.reply]}>{body}</View>;
  return (
    <Tap row onPress={onPress} style={styles.row}>
      {body}
    </Tap>
  );
}

const AVATAR = 32;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.m, paddingHorizontal: MARGIN, paddingVertical: space.m },
  reply: { paddingLeft: MARGIN + AVATAR + space.m, paddingTop: 0, gap: space.s },
  words: { flex: 1, gap: space.xs },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  name: { flex: 1, fontSize: 14, lineHeight: 22, color: QKColors.default },
  grey: { color: tone.placeholder },
  content: { fontSize: 15, lineHeight: 23, color: QKColors.default_color },
  time: { fontSize: 12, color: tone.placeholder },
  delete: { fontSize: 12, color: tone.brand },
});
