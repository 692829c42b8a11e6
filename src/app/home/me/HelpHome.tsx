/*
 * Shows the start page of the help centre, with the hot questions above the categories. useLoaded
 * runs the request, but the rows are drawn from the lists in the store; the reply only matters
 * while both lists are empty. A tap on a hot question opens its answer, while a tap on a category
 * passes the whole category, questions included, to the next page.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { ArrowRow } from '@/common/controls';
import { BarButton } from '@/common/header';
import { useLoaded } from '@/common/hooks';
import { EmptyView, NotLoaded } from '@/common/list';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { QKColors, space } from '@/common/theme';
import { help_InfoVideoShowList } from '@/core/actions/other';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { HelpCategory, HelpItem } from './help';
import { QuestionRows } from './QuestionRows';
import { RowGroup } from './RowGroup';

export function HelpHome({ navigation }: ScreenProps<'help_home'>) {
  const lists = useSelector((state: RootState) => state.other.Help_InfoVideoShowList);
  const hot: HelpItem[] = lists.data_hot_list;
  const categories: HelpCategory[] = lists.data_list;
  // After a failure, the stored lists stay.
  const { reply, failed, reload } = useLoaded(() => call(help_InfoVideoShowList()));
  useHeader({
    headerRight: () => (
      <BarButton title="搜索" icon="icons.search" onPress={() => navigation.navigate('help_search')} />
    ),
  });
  // Stored rows win over the state of the request: with three categories and a failed reload, the
  // categories are still shown. With nothing stored, a reply means there are no questions, and no
  // reply means waiting or failure, which NotLoaded tells apart by failed.
  if (!hot.length && !categories.length) {
    return reply ? <EmptyView /> : <NotLoaded failed={failed} onRetry={reload} />;
  }
  // The lengths are compared with 0 because a bare 0 would be rendered as text outside a Text,
  // which React Native rejects. Category names serve as keys, so they must differ.
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      {hot.length > 0 && <QuestionRows heading="热门问题" questions={hot} />}
      {categories.length > 0 && (
        <RowGroup heading="全部问题">
          {categories.map((category) => (
            <ArrowRow
              key={category.InfoChannelName}
              text={category.InfoChannelName}
              oneLine
              onPress={() => navigation.navigate('help_list', { helpInfo: category })}
            />
          ))}
        </RowGroup>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  content: { paddingVertical: space.m },
});
