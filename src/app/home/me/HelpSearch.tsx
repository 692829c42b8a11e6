/*
 * Searches the questions by keyword and lists the titles with the match in colour. A successful
 * search stores its word and questions together in found, and the rows are drawn from that alone.
 * A failed search shows a message and leaves the earlier results on the page.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Tap } from '@/common/controls';
import { Toast } from '@/common/dialog';
import { SearchBar } from '@/common/header';
import { useLatest } from '@/common/hooks';
import { EmptyView, underSearch } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { Picture, publicStyle, QKColors, space, tone } from '@/common/theme';
import { help_InfoVideoShowSearchList } from '@/core/actions/other';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { aroundMatch, type HelpItem } from './help';

export function HelpSearch({ navigation }: ScreenProps<'help_search'>) {
  // Undefined until the first search succeeds. The word is kept beside its questions so that the
  // highlighting fits the list on screen, even while a newer word is being searched.
  const [found, setFound] = useState<{ word: string; questions: HelpItem[] }>();
  const latest = useLatest();
  const search = async (word: string) => {
    // An empty word sends no request and keeps the current results.
    if (!word) return;
    // All matches are requested as one page of up to 999; no further page is loaded. The result
    // can also be empty, in which case neither the list nor a message changes.
    const reply = await latest(call(help_InfoVideoShowSearchList({ pageIndex: 1, pageSize: 999, searchKey: word })));
    if (reply?.ok) setFound({ word, questions: reply.rows as HelpItem[] });
    else if (reply) Toast.info(reply.message);
  };
  // The three states exclude each other: a hint before the first success, an empty view for zero
  // matches, otherwise the list.
  return (
    <View style={styles.page}>
      <SearchBar autoFocus onSearch={search} onCancel={() => navigation.goBack()} />
      {!found && <Text style={styles.hint}>{QKI18n.get('Empty')}</Text>}
      {found?.questions.length === 0 && <EmptyView first_title="没有搜索到你想要的数据！" />}
      {!!found?.questions.length && (
        <ScrollView keyboardShouldPersistTaps="handled" {...underSearch}>
          {found.questions.map((question) => {
            // For the title "如何修改密码" and the word "密码" this gives "如何修改", "密码" and "". If the
            // title doesn't contain the exact word, the whole title lands in before and nothing is
            // coloured.
            const [before, match, after] = aroundMatch(question.title, found.word);
            return (
              <Tap
                key={question.id}
                onPress={() => navigation.navigate('help_detail', { dataModal: question })}
                style={styles.row}
              >
                <Text style={styles.title} numberOfLines={1}>
                  {before}
                  <Text style={styles.match}>{match}</Text>
                  {after}
                </Text>
                <Picture name="icons.arrowRight" style={publicStyle.icon_arrow} />
              </Tap>
            );
          })}
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.whiteBackground },
  hint: { marginTop: space.xl * 2, fontSize: 14, color: tone.placeholder, textAlign: 'center' },
  row: {
    minHeight: 52,
    marginLeft: space.l,
    paddingRight: space.l,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  title: { flex: 1, fontSize: 16, color: QKColors.default_color },
  match: { color: tone.brand },
});
