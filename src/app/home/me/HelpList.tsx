/*
 * Lists the questions of the category received through navigation, without a request of its own.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { EmptyView } from '@/common/list';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { QKColors, space } from '@/common/theme';
import { shortened } from '@/core/utils/strings';
import { QuestionRows } from './QuestionRows';

const LONGEST_TITLE = 8;

/** The questions of one category. */
export function HelpList({ params: { helpInfo } }: ScreenProps<'help_list'>) {
  // A missing or empty name is passed on as it is, so shortened only gets text with at least one
  // character.
  useHeader({ title: helpInfo.InfoChannelName && shortened(helpInfo.InfoChannelName, LONGEST_TITLE) });
  // Covers a category without DataList as well as one with an empty list, since undefined and 0
  // are both falsy.
  if (!helpInfo.DataList?.length) return <EmptyView />;
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <QuestionRows heading="常见问题" questions={helpInfo.DataList} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  content: { paddingVertical: space.m },
});
