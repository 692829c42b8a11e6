/*
 * A screen that searches campuses or people on the server and collects the chosen ones. The
 * keyword goes to `useLatestSearch`, whose results replace `options`; `chosen` is separate state,
 * so a choice outlives the search that found it and stays visible as pills above the list. Nothing
 * leaves the screen until `finish` has checked the number of choices. Values are compared as
 * strings in the list, so 7 and '7' count as the same option there.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Picture, radius, space, tone } from '@/common/theme';
import type { Outcome } from '@/core/reply';
import { pressChip } from '../controls/chipRules';
import { toastShort } from '../dialog';
import { awaitedList } from '../form/awaited';
import { labelOf, type PickerOption } from '../form/options';
import { SearchBar } from '../header';
import { useLatestSearch } from '../hooks';
import { useNavigation } from '../navigation';
import { ChoiceList } from '../people/ChoiceList';
import { ChooserPage } from '../people/PeopleChooser';

/**
 * Checked only in `finish`: the user may go beyond it while choosing. 20 are accepted, 21 bring up
 * the message.
 */
const MOST = 20;
const TYPING_PAUSE = 1000;

/** The route parameters. */
export interface MoreOptions {
  /** Shown until the first search has finished. */
  list?: readonly PickerOption[];
  selected?: readonly PickerOption[];
  /** `kind`: 1 for campuses, 2 for teachers. */
  onMoreCallback?: (kind: 1 | 2, chosen: PickerOption[]) => void;
}

interface Props extends MoreOptions {
  kind: 1 | 2;
  title: string;
  /** "校区" or "教师", for the texts of the screen. */
  noun: string;
  single: boolean;
  /**
   * A failure is expected as a result with `ok` false and a message, which is shown to the user.
   */
  search: (keyword: string) => Promise<Outcome & { options: PickerOption[] }>;
}

/** Lets the user choose up to 20 campuses or people, found by a search on the server. */
export function OptionPickerScreen({ kind, title, noun, single, search, ...given }: Props) {
  const navigation = useNavigation();
  // Both states take the route parameters as initial values only. An option in `selected` needn't
  // be in `list`: it still gets its pill.
  const [options, setOptions] = useState(given.list ?? []);
  const [chosen, setChosen] = useState<PickerOption[]>([...(given.selected ?? [])]);
  // While `searching`, the old options stay on the screen; the waiting state of the list appears
  // only if there are none to show.
  const { setKeyword, searching } = useLatestSearch({
    search,
    delay: TYPING_PAUSE,
    // A failed search leaves the previous options in place, so the user can go on choosing from
    // them.
    onFound: (found) => {
      if (found.ok) setOptions(found.options);
      else toastShort(`条件查询出错:${found.message}`);
    },
  });
  // Shared by the rows and the pills. The update works on the newest choice, so quick presses
  // don't overwrite each other.
  const press = (option: PickerOption) => setChosen((old) => pressChip(single ? 'fixed' : 'several', old, option));
  // Either message leaves the screen open with the choice intact. The callback gets the choice
  // before the screen closes, and going back by `onClose` skips it.
  const finish = () => {
    if (!chosen.length) return toastShort(`请选择至少一个${noun}`);
    if (chosen.length > MOST) return toastShort(`最多只能选${MOST}个${noun}`);
    given.onMoreCallback?.(kind, chosen);
    navigation.goBack();
  };

  return (
    <ChooserPage isScreen title={title} done="确定" onDone={finish} onClose={() => navigation.goBack()}>
      <SearchBar
        isPerson={kind === 2}
        isfixedTop={false}
        placeholder="搜索..."
        maxLength={20}
        onChangeText={setKeyword}
        busy={searching}
      />
      <ChoiceList
        items={searching && options.length === 0 ? awaitedList<PickerOption>() : options}
        rowOf={(option) => ({ key: String(option.value), name: labelOf(option) })}
        chosen={chosen.map(({ value }) => String(value))}
        single={single}
        onPress={press}
        header={
          chosen.length > 0 ? (
            <View style={styles.chosen}>
              {chosen.map((option) => (
                <Pressable
                  key={option.value}
                  role="button"
                  aria-label={`删除 ${labelOf(option)}`}
                  style={styles.pill}
                  onPress={() => press(option)}
                >
                  <Text style={styles.pillText} numberOfLines={1}>
                    {labelOf(option)}
                  </Text>
                  <Picture name="icons.close" size={10} style={styles.cross} />
                </Pressable>
              ))}
            </View>
          ) : undefined
        }
      />
    </ChooserPage>
  );
}

const styles = StyleSheet.create({
  chosen: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: space.s,
    paddingHorizontal: space.l,
    paddingVertical: space.s,
  },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    maxWidth: '100%',
    height: 32,
    paddingHorizontal: space.m,
    borderRadius: radius.round,
    backgroundColor: tone.brandSoft,
  },
  pillText: { flexShrink: 1, fontSize: 14, color: tone.brand },
  cross: { tintColor: tone.brand },
});
