import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, CountBadge, Tap } from '@/common/controls';
import { SwipeAction, SwipeRow, type SwipeRowHandle } from '@/common/list';
import { Picture, radius, space, tone } from '@/common/theme';
import { look } from '../parts/look';
import { type Box, INBOX, type Mail, OUTBOX } from './mail';

interface Props {
  mail: Mail;
  box: Box;
  onOpen: () => void;
  onDelete: () => void;
  onRecall: () => void;
}

export function MailListItem({ mail, box, onOpen, onDelete, onRecall }: Props) {
  const row = useRef<SwipeRowHandle>(null);
  const isInbox = box === INBOX;
  const name = isInbox ? mail.senderUser : mail.receiverUser?.[0]?.Value;
  const canRecall = box === OUTBOX && !mail.IsRead;
  const act = () => {
    row.current?._animateToClosedPosition();
    (canRecall ? onRecall : onDelete)();
  };
  return (
    <View>
      <Text style={styles.band}>
        {mail.sendTime} {mail.dateWeek}
      </Text>
      <SwipeRow ref={row} style={styles.rounded}>
        <Tap row style={[look.card, styles.face]} onPress={onOpen}>
          <View style={styles.portrait}>
            <Avatar
              name={name}
              picture={isInbox ? mail.senderHeader : mail.receiverHeader}
              size={40}
              color={tone.person}
            />
            <CountBadge dot count={Number(isInbox && !mail.IsRead)} style={styles.dot} />
          </View>
          <View style={styles.words}>
            <View style={look.line}>
              <Text style={[look.title, look.fills]} numberOfLines={1}>
                {name || ' '}
              </Text>
              {!!mail.AttachList?.length && <Picture name="office.attachment" alt="有附件" />}
              <Text style={look.quiet}>{mail.sendShortTime || mail.sendTime}</Text>
            </View>
            <Text style={look.text} numberOfLines={1}>
              主题：{mail.BoxTitle}
            </Text>
            <Text style={look.beside} numberOfLines={1}>
              内容：{mail.shortContent}
            </Text>
          </View>
        </Tap>
        <SwipeAction title={canRecall ? '撤回' : '删除'} about={mail.BoxTitle ?? ''} onPress={act} />
      </SwipeRow>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { ...look.section, paddingTop: space.xs },
  rounded: { overflow: 'hidden', borderRadius: radius.m },
  face: { flexDirection: 'row', gap: space.m, borderRadius: 0 },
  portrait: { alignSelf: 'flex-start' },
  dot: { position: 'absolute', top: 0, right: 0 },
  words: { flex: 1, gap: 2 },
});
