import { StyleSheet, Text, View } from 'react-native';
import { ArticleRow, Cover, Covers, MetaLine, PlayMark, RowTitle } from '@/common/articles';
import { Highlighted } from '@/common/controls';
import { Picture, type PictureName, QKColors, radius, space, tone } from '@/common/theme';
import { ARTICLE, AUDIO, isMedium, type StudyEntry, type StudyResource } from './records';

interface Props {
  entries: StudyEntry[];
  /** The searched text, which is highlighted. */
  searchText?: string;
  onPress: (entry: StudyEntry) => void;
}

/** The folders and resources of a folder or a search. */
export const StudyResourceList = ({ entries, searchText, onPress }: Props) =>
  entries.map((entry, index) => (
    <StudyRow key={entry.id || index} entry={entry} searchText={searchText} onPress={() => onPress(entry)} />
  ));

const Fact = ({ picture, text, shrinks }: { picture: PictureName; text?: string | number; shrinks?: boolean }) => (
  <View style={[styles.fact, shrinks && styles.shrinks]}>
    <Picture name={picture} size={14} />
    <Text style={[styles.quiet, styles.shrinks]} numberOfLines={1}>
      {text}
    </Text>
  </View>
);

export const ReadCount = ({ resource: { InfoType, readCount = 0 } }: { resource: StudyResource }) => (
  <Fact picture={Number(InfoType) === AUDIO ? 'icons.icon_video_rotate' : 'icons.play'} text={readCount} />
);

/** Unknown types render nothing. */
function StudyRow({ entry, searchText, onPress }: { entry: StudyEntry; searchText?: string; onPress: () => void }) {
  if (entry.f_type === 'folder') {
    return (
      <ArticleRow beside onPress={onPress}>
        <Picture name="file.folder" size={45} />
        <View style={styles.words}>
          <RowTitle>
            <Highlighted text={entry.name} sought={searchText} />
          </RowTitle>
          <Text style={styles.quiet}>{entry.updatedDateStr}</Text>
        </View>
      </ArticleRow>
    );
  }
  const inSearch = searchText !== undefined;
  if (entry.f_type !== 'file' && !inSearch) return null;

  const { covers = [] } = entry;
  const [type, coverType] = [Number(entry.InfoType), Number(entry.CoverType)];
  if (type === ARTICLE && coverType === 2) {
    return (
      <ArticleRow onPress={onPress}>
        <RowTitle>{entry.Title}</RowTitle>
        <Covers covers={covers} />
        <MetaLine
          collected={inSearch && !!Number(entry.isCollect)}
          author={entry.infoAuthor}
          comments={entry.evaluationCount}
          date={inSearch ? entry.publishDate : entry.PublishDateStr}
        />
      </ArticleRow>
    );
  }
  if (!isMedium(entry) && !(type === ARTICLE && (coverType === 0 || coverType === 1))) return null;
  return (
    <ArticleRow beside onPress={onPress}>
      <Cover address={covers[0]?.coverPath}>
        {type === AUDIO ? (
          <Picture name="icons.icon_video_rotate" size={28} style={styles.disc} />
        ) : (
          isMedium(entry) && <PlayMark size={28} />
        )}
      </Cover>
      <View style={styles.words}>
        <RowTitle>{entry.Title}</RowTitle>
        <View>
          <Fact picture="icons.tab_me_normal" text={entry.infoAuthor} />
          <View style={styles.facts}>
            <Fact picture="icons.clock" text={entry.PublishDateStr2} shrinks />
            <ReadCount resource={entry} />
          </View>
        </View>
      </View>
    </ArticleRow>
  );
}

const styles = StyleSheet.create({
  words: { flex: 1, justifyContent: 'space-between' },
  facts: { flexDirection: 'row', gap: space.l },
  fact: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  shrinks: { flexShrink: 1 },
  quiet: { fontSize: 12, lineHeight: 18, color: tone.placeholder },
  disc: { borderRadius: radius.round, backgroundColor: QKColors.whiteBackground },
});
