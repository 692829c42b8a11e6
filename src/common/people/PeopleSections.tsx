import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { Picture, QKColors, space, tone } from '@/common/theme';
import type { OrgUserGroup } from '@/core/store/notice';
import { QKI18n } from '@/core/text';
import { QKButton } from '../controls';
import { toastShort } from '../dialog';
import { SearchBar } from '../header';
import { useLatest } from '../hooks';
import { ChoiceList } from './ChoiceList';
import { allChosen, type Chosen, entryOf, keysOf, toggled, toggledAll } from './chosen';
import { type Staff, searchColleagues, useColleagues } from './useColleagues';

interface Props {
  /** By default that of the user's own organisation. */
  staff?: Staff;
  chosen: Chosen[];
  onChange: (chosen: Chosen[]) => void;
  /** Shows the row "全选". */
  selectAll?: boolean;
}

/** Staff to choose from, in sections with an index and a search. The choice is kept while searching. */
export function PeopleSections({ staff, chosen, onChange, selectAll }: Props) {
  const everybody = useColleagues(staff);
  const [found, setFound] = useState<OrgUserGroup[]>();
  const [searching, setSearching] = useState(false);
  const latest = useLatest();

  const search = async (name: string) => {
    if (!name) {
      void latest();
      setSearching(false);
      return setFound(undefined);
    }
    setSearching(true);
    const reply = await latest(searchColleagues(everybody.staff, name));
    if (!reply) return;
    setSearching(false);
    if (reply.ok) setFound(reply.rows);
    else toastShort(reply.message);
  };

  const groups = found ?? everybody.groups;
  const all = allChosen(chosen, groups);
  const empty = () => {
    if (!found && everybody.loading) return <ActivityIndicator color={tone.brand} style={styles.none} />;
    if (found || !everybody.failure) return <Text style={styles.none}>暂无数据</Text>;
    return (
      <View style={styles.failed}>
        <Text style={styles.none}>{everybody.failure}</Text>
        <QKButton caption="重新加载" onPress={() => void everybody.reload()} />
      </View>
    );
  };
  return (
    <View style={styles.page}>
      <SearchBar
        isPerson
        isfixedTop={false}
        busy={searching}
        onSearch={(text) => void search(text)}
        onChangeText={(text) => void (text === '' && search(''))}
        onCancel={() => void search('')}
      />
      {selectAll && (
        <Pressable
          role="checkbox"
          aria-checked={all}
          aria-label={QKI18n.get('SelectAll')}
          // Aligned with the ticks of the rows, which are left of the index.
          style={[styles.all, groups.length > 1 && styles.besideIndex]}
          onPress={() => onChange(toggledAll(chosen, groups))}
        >
          <Text style={styles.allText}>{QKI18n.get('SelectAll')}</Text>
          <Text style={styles.count}>{`已选${chosen.length}人`}</Text>
          <Picture name={all ? 'teach.ico_choice' : 'teach.ico_choice_none'} size={22} />
        </Pressable>
      )}
      <ChoiceList
        sections={groups}
        rowOf={({ uid, name = '' }) => ({ key: uid, name })}
        chosen={keysOf(chosen)}
        onPress={(person) => onChange(toggled(chosen, entryOf(person)))}
        empty={empty()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.whiteBackground },
  all: { flexDirection: 'row', alignItems: 'center', gap: space.m, height: 48, paddingHorizontal: space.l },
  besideIndex: { marginRight: 32 },
  allText: { flex: 1, fontSize: 16, color: QKColors.default_color },
  count: { fontSize: 13, color: tone.placeholder },
  failed: { paddingHorizontal: space.xl },
  none: { padding: space.xl, fontSize: 14, color: tone.placeholder, textAlign: 'center' },
});
