import { useEffect, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { toastShort } from '@/common/dialog';
import { BarButton, ScreenBar, SearchBar } from '@/common/header';
import { useLatest } from '@/common/hooks';
import { ChoiceRow, IndexedList, type Section } from '@/common/people';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { notice_SchoolUserList } from '@/core/actions/notice';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { OrgUser } from '@/core/store/notice';
import { QKI18n } from '@/core/text';
import { allChosen, type Chosen, chosenOf, isChosen, toggled, toggledAll } from './chosenStaff';

interface Props {
  /** Who is chosen at first: ids and names, each joined with ",". */
  UserIds: string;
  UserNames: string;
  /** "确定" hands over who is chosen, be it nobody; "取消" nothing. */
  viewEditCallback: (chosen?: Chosen[]) => void;
}

/** Chooses from the staff of the user's organisation. Who is chosen stays chosen through searches. */
export function EmployeeChooser({ UserIds, UserNames, viewEditCallback }: Props) {
  const stored = useSelector((state: RootState) => state.notice.Notice_Schooluserlist.data_list);
  const [groups, setGroups] = useState<readonly Section<OrgUser>[]>(stored ?? []);
  const [chosen, setChosen] = useState(() => chosenOf(UserIds, UserNames));
  const [loading, setLoading] = useState(true);
  const latest = useLatest();

  const search = async (realName: string) => {
    setLoading(true);
    const found = await latest(call(notice_SchoolUserList({ realName })));
    if (!found) return;
    setLoading(false);
    if (found.ok) setGroups(found.rows);
    else toastShort(found.message);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: everybody, once for each opening
  useEffect(() => void search(''), []);

  const all = allChosen(chosen, groups);
  return (
    <View style={styles.page}>
      <ScreenBar
        title={QKI18n.get('选择员工')}
        left={<BarButton title={QKI18n.get('Cancel')} onPress={() => viewEditCallback()} />}
        right={<BarButton title={QKI18n.get('确定')} onPress={() => viewEditCallback(chosen)} />}
      />
      <SearchBar isfixedTop={false} onSearch={(text) => void search(text)} onCancel={() => void search('')} />
      <Pressable
        role="checkbox"
        aria-checked={all}
        aria-label={QKI18n.get('SelectAll')}
        style={styles.all}
        onPress={() => setChosen(toggledAll(chosen, groups))}
      >
        <Text style={styles.allText}>{QKI18n.get('SelectAll')}</Text>
        <Text style={styles.count}>{`已选${chosen.length}人`}</Text>
        <Picture name={all ? 'teach.ico_choice' : 'teach.ico_choice_none'} size={22} />
      </Pressable>
      <IndexedList
        sections={groups}
        keyOf={({ uid }) => uid}
        extraData={chosen}
        empty={
          loading ? (
            <ActivityIndicator color={tone.brand} style={styles.none} />
          ) : (
            <Text style={styles.none}>{QKI18n.get('暂无数据')}</Text>
          )
        }
      >
        {(person) => (
          <ChoiceRow
            name={person.name ?? ''}
            chosen={isChosen(chosen, person)}
            onPress={() => setChosen((old) => toggled(old, person))}
          />
        )}
      </IndexedList>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.whiteBackground },
  all: { flexDirection: 'row', alignItems: 'center', gap: space.m, height: 48, paddingHorizontal: space.l },
  allText: { flex: 1, fontSize: 16, color: QKColors.default_color },
  count: { fontSize: 13, color: tone.placeholder },
  none: { padding: space.xl, fontSize: 14, color: tone.placeholder, textAlign: 'center' },
});
