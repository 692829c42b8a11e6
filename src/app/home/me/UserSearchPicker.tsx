import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Overlay } from '@/common/dialog';
import { BarButton, ScreenBar, SearchBar } from '@/common/header';
import { PagedListView, usePagedList } from '@/common/list';
import { Picture, QKColors, QKWHs, tone } from '@/common/theme';
import { userSearch } from '@/core/actions/people';
import { env } from '@/core/config';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';
import type { Chosen } from './committee';
import { PersonRow } from './PersonRow';

interface Person {
  uid: string;
  realname: string;
  icon?: string;
  department_name?: string;
  mobile?: string;
}

interface Props {
  title: string;
  /** Gets the people in the order of choosing, or nothing when the user changed their mind. */
  viewEditCallback: (chosen?: Chosen[]) => void;
}

/** Offered without a search: the staff whom a committee is made of. A search finds everybody. */
const staffTypeFor = (keyword: string) => (keyword ? 2 : 1);

/** Lets the user gather people, also from several searches. */
export function UserSearchPicker({ title, viewEditCallback }: Props) {
  const [keyword, setKeyword] = useState('');
  const [chosen, setChosen] = useState<Chosen[]>([]);
  const people = usePagedList<Person>({
    load: (page) =>
      userSearch({ pageIndex: page, pageSize: env.defaultPageSize, keyword, staffType: staffTypeFor(keyword) }),
    pageSize: env.defaultPageSize,
    keyOf: ({ uid }) => uid,
    query: keyword,
  });
  const isChosen = ({ uid }: Person) => chosen.some(({ selectedKey }) => sameValue(selectedKey, uid));
  const toggle = (person: Person) =>
    setChosen((before) =>
      isChosen(person)
        ? before.filter(({ selectedKey }) => !sameValue(selectedKey, person.uid))
        : [...before, { selectedKey: person.uid, selectedLabel: person.realname }],
    );
  const count = chosen.length ? `(${chosen.length})` : '';
  return (
    <Overlay from="bottom" tapOutside={false} label={title} onClose={() => viewEditCallback()}>
      <View style={styles.page}>
        <ScreenBar
          title={title}
          onBack={() => viewEditCallback()}
          right={
            <BarButton
              title={QKI18n.get('Save') + count}
              disabled={!chosen.length}
              onPress={() => viewEditCallback(chosen)}
            />
          }
        />
        <SearchBar
          isfixedTop={false}
          onSearch={setKeyword}
          onCancel={() => {
            setKeyword('');
            setChosen([]);
          }}
        />
        <PagedListView
          list={people}
          style={styles.list}
          extraData={chosen}
          refreshableTitleRefreshEnd={QKI18n.get('数据已更新')}
        >
          {(person) => (
            <Pressable
              role="checkbox"
              aria-checked={isChosen(person)}
              onPress={() => toggle(person)}
              style={({ pressed }) => pressed && styles.pressed}
            >
              <PersonRow
                name={person.realname}
                picture={person.icon}
                department={person.department_name}
                mobile={person.mobile}
              >
                <Picture name={isChosen(person) ? 'icons.ico_checkedBox' : 'icons.ico_nocheckedBox'} size={22} />
              </PersonRow>
            </Pressable>
          )}
        </PagedListView>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  page: { width: QKWHs.width_window, height: QKWHs.height_window, backgroundColor: QKColors.whiteBackground },
  list: { flex: 1 },
  pressed: { backgroundColor: tone.pressed },
});
