import { useState } from 'react';
import { FlatList } from 'react-native';
import { Page } from '@/common/controls';
import { Overlay } from '@/common/dialog';
import { NoOptions } from '@/common/form/awaited';
import { BarButton, ScreenBar, SearchBar } from '@/common/header';
import { ChoiceRow } from '@/common/people';
import type { TeachClassInfo } from '@/core/actions/teachClass';
import { QKI18n } from '@/core/text';

interface Props {
  data_list: TeachClassInfo[];
  /** Gets the id of the chosen class; nothing when the user gives up. */
  viewCallback: (classId?: string) => void;
}

/** Asks which class the students go to. */
export function NextClassPicker({ data_list, viewCallback }: Props) {
  const [words, setWords] = useState('');
  const [chosen, setChosen] = useState<string>();
  return (
    <Overlay from="full" label="快速升班" onClose={() => viewCallback()}>
      <Page>
        <ScreenBar
          title=""
          left={<BarButton title={QKI18n.get('Cancel')} onPress={() => viewCallback()} />}
          right={<BarButton title="确定" disabled={!chosen} onPress={() => viewCallback(chosen)} />}
        />
        <SearchBar autoFocus isfixedTop={false} placeholder="搜索" onChangeText={setWords} />
        <FlatList
          data={data_list.filter(({ class_name = '' }) => class_name.includes(words))}
          extraData={chosen}
          keyExtractor={({ class_id }) => class_id}
          keyboardShouldPersistTaps="handled"
          ListEmptyComponent={<NoOptions list={data_list} />}
          renderItem={({ item: { class_name, teach_class } }) => (
            <ChoiceRow
              single
              name={class_name}
              chosen={teach_class.ID === chosen}
              onPress={() => setChosen(teach_class.ID)}
            />
          )}
        />
      </Page>
    </Overlay>
  );
}
