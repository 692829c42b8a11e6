/*
 * Shows the profile of a staff member: a blurred portrait, a card with name and roles, pictures
 * and videos, facts and certificates. The record, its edit button and its form come from
 * useOpenedRecord, and the facts from the same record kind that the list uses. Scrolling only
 * switches the bar between clear and white. A tap on a tile leads to the full-screen video or the
 * picture viewer.
 */
import { useState } from 'react';
import { Platform, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Avatar } from '@/common/controls';
import { ScreenBar } from '@/common/header';
import { PhotoGrid } from '@/common/media';
import { ServerPicture } from '@/common/media/ServerPicture';
import type { ScreenProps } from '@/common/navigation';
import { Facts, useOpenedRecord } from '@/common/record';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { sameValue } from '@/core/utils/values';
import type { TeacherFile } from './FilesField';
import { campusOf, type TeacherRow, useTeacherKind } from './teachers';

/** The scroll distance after which the bar turns white. */
const CLEAR = Platform.OS === 'ios' ? 20 : 30;

const isVideo = ({ FileType }: TeacherFile) => sameValue(FileType, 2);
/**
 * The type may come as text, so "2" counts as 2. A file without a type becomes NaN, matches
 * nothing and stays out of the card.
 */
const isKnown = ({ FileType }: TeacherFile) => [1, 2, 3].includes(Number(FileType));

/** The profile of a staff member, for colleagues and parents. */
export function TeacherDetail({ navigation }: ScreenProps<'teacherDetail'>) {
  const kind = useTeacherKind();
  const { row, editButton, form } = useOpenedRecord(kind);
  // Set on every scroll event, but React renders anew only when the answer changes. On iOS the bar
  // is still clear at 20 and white from just above it.
  const [scrolled, setScrolled] = useState(false);
  // These lists are optional in a record; an absent one becomes empty, and its card isn't drawn.
  const { pic_files = [], video_files = [], certificate_files = [] } = row;

  const open = (file: TeacherFile) => {
    // A video without its own play address is played from the file's address.
    if (isVideo(file)) return navigation.navigate('QKFullVideo', { url: file.play_url ?? file.full_url });
    // The viewer gets a list of this one picture, so the index is 0. It is given the full address,
    // not the small picture of the tile.
    const picture = { detail_type: 'img', media_url: '', thumb: file.full_url, only_view: true };
    navigation.navigate('ViewNewPictures', { lectures: [picture], currentIndex: 0 });
  };
  const tiles = (files: TeacherFile[]) => (
    <PhotoGrid photos={files} columns={3} picture={(file) => file.full_url_simple} isVideo={isVideo} onPress={open} />
  );
  // Pictures come before videos, whatever their order on the server. Certificates aren't filtered
  // and have a card of their own.
  const files = [...pic_files, ...video_files].filter(isKnown);

  // The bar comes after the scroll view so that it lies on top of it, and the form comes last,
  // above both.
  return (
    <View style={styles.screen}>
      <ScrollView
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > CLEAR)}
      >
        <View style={styles.ground}>
          {!!row.user?.icon && <ServerPicture uri={row.user?.icon} blurRadius={10} style={styles.portrait} />}
          <View style={styles.veil} />
        </View>
        <View style={styles.content}>
          <Profile row={row} />
          {files.length > 0 && <View style={styles.card}>{tiles(files)}</View>}
          <Facts facts={kind.facts?.(row, {}) ?? []} />
          {certificate_files.length > 0 && (
            <View style={styles.card}>
              <Text style={styles.heading}>教师资格证</Text>
              {tiles(certificate_files)}
            </View>
          )}
        </View>
      </ScrollView>
      <View style={styles.bar}>
        <ScreenBar title="详情" right={editButton} style={!scrolled && styles.clear} />
      </View>
      {form}
    </View>
  );
}

function Profile({ row }: { row: TeacherRow }) {
  // A record without an account gives undefined for all of these, so the card can still be drawn.
  const { icon, name, realname, gender, mobile } = row.user ?? {};
  const shownName = name ?? realname;
  // No roles join to an empty text, which is why || and not ?? brings in the placeholder.
  const roles = (row.role_list ?? []).map(({ label }) => label).join(',') || '暂无';
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Avatar name={shownName} picture={icon} size={64} />
        <View style={styles.words}>
          <View style={styles.line}>
            <Text style={styles.name}>{shownName}</Text>
            <Picture name={sameValue(gender, 1) ? 'sex.ico1' : 'sex.ico2'} size={18} />
          </View>
          <Text style={styles.fact}>{`${roles} | ${mobile ?? ''}`}</Text>
          <Text style={styles.fact}>{campusOf(row)}</Text>
        </View>
      </View>
      <View style={styles.arrow} />
      <Text style={styles.introduction}>{row.teacher.Description || '暂无个人介绍'}</Text>
    </View>
  );
}

/**
 * Some numbers belong together. The content moves up 60 to overlap the portrait. The arrow's
 * centre is at 26 + 12 / 2 = 32, the middle of the 64 wide avatar, and its bottom margin of -6
 * lets the introduction cover its lower half. A change of the avatar's size needs a new left
 * margin here.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: QKColors.bodybj },
  bar: { position: 'absolute', top: 0, left: 0, right: 0 },
  clear: { backgroundColor: 'transparent', borderBottomColor: 'transparent' },
  ground: { width: '100%', aspectRatio: 1.68, overflow: 'hidden', backgroundColor: QKColors.homeBg },
  // Larger than its frame, because a blurred picture fades out at its edges.
  portrait: { position: 'absolute', top: -20, right: -20, bottom: -20, left: -20 },
  // A white layer, so that the top bar is readable on any portrait.
  veil: { ...StyleSheet.absoluteFill, opacity: 0.65, backgroundColor: QKColors.whiteBackground },
  content: { marginTop: -60, padding: space.m, gap: space.m },
  card: { borderRadius: radius.m, padding: space.l, backgroundColor: QKColors.whiteBackground },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  words: { flex: 1, gap: space.xs },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { flexShrink: 1, fontSize: 18, lineHeight: 25, fontWeight: '600', color: QKColors.default_color },
  fact: { fontSize: 13, lineHeight: 19, color: tone.placeholder },
  heading: { marginBottom: space.s, fontSize: 15, color: QKColors.default_color },
  // A rotated square, half hidden behind the box below it.
  arrow: {
    width: 12,
    height: 12,
    marginTop: space.m,
    marginLeft: 26,
    marginBottom: -6,
    transform: [{ rotate: '45deg' }],
    backgroundColor: QKColors.bodybj,
  },
  introduction: {
    padding: space.m,
    borderRadius: radius.m,
    fontSize: 14,
    lineHeight: 21,
    color: QKColors.default,
    backgroundColor: QKColors.bodybj,
  },
});
