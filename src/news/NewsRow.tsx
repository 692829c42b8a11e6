import { StyleSheet, View } from 'react-native';
import { ArticleRow, Cover, Covers, MetaLine, PlayMark, RowTitle } from '@/common/articles';
import { Highlighted } from '@/common/controls';
import { Picture, space } from '@/common/theme';
import { type Information, isArticle, isVideo } from './records';

interface Props {
  item: Information;
  /** The searched text, which is highlighted. */
  searchText?: string;
  onPress: () => void;
}

/** A news item in a list. */
export function NewsRow({ item, searchText, onPress }: Props) {
  const { covers = [] } = item;
  const [cover] = covers;
  const title = (
    <RowTitle>
      <Highlighted text={item.title} sought={searchText} />
    </RowTitle>
  );
  const meta = (
    <MetaLine
      collected={!!Number(item.isCollect)}
      author={item.infoAuthor}
      comments={item.evaluationCount}
      date={item.publishDate}
    />
  );

  if (!isArticle(item)) {
    const standsIn = !cover?.coverPath && (!isVideo(item) || !!searchText);
    return (
      <ArticleRow onPress={onPress}>
        {title}
        {cover && (
          <Cover wide address={cover.coverPath}>
            {standsIn && <Picture name="icons.defautUser" size={120} style={styles.standIn} />}
            <PlayMark size={44} />
          </Cover>
        )}
        {meta}
      </ArticleRow>
    );
  }
  const coverType = Number(item.coverType);
  if (coverType === 2) {
    return (
      <ArticleRow onPress={onPress}>
        {title}
        <Covers covers={covers} />
        {meta}
      </ArticleRow>
    );
  }
  if (coverType !== 0 && coverType !== 1) return null;
  return (
    <ArticleRow beside onPress={onPress}>
      <View style={styles.words}>
        {title}
        {meta}
      </View>
      {coverType === 1 && cover && <Cover address={cover.coverPath} />}
    </ArticleRow>
  );
}

const styles = StyleSheet.create({
  words: { flex: 1, justifyContent: 'space-between', gap: space.s },
  standIn: { position: 'absolute' },
});
