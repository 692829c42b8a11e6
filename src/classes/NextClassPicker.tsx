/*
 * Lets the user search a given list of classes and pick one, whose id goes to the caller. The list
 * is filtered on the device with each change of the search text. Text and choice are separate
 * states, so a chosen class stays chosen even if a later search hides its row.
 */
import { useState } from 'react';
import { NoOptions } from '@/common/form/NoOptions';
import { SearchBar } from '@/common/header';
import { ChoiceList, ChooserPage } from '@/common/people';
import type { TeachClassInfo } from '@/core/actions/teachClass';

interface Props {
  data_list: TeachClassInfo[];
  /** Called with the id of the chosen class, or without one when the user cancels. */
  viewCallback: (classId?: string) => void;
}

/** Asks which class the students move to. */
export function NextClassPicker({ data_list, viewCallback }: Props) {
  const [words, setWords] = useState('');
  // Undefined until a row is pressed. The done button is disabled until then, because a call
  // without an id means that the user cancelled.
  const [chosen, setChosen] = useState<string>();
  return (
    <ChooserPage
      title=""
      done="确定"
      disabled={!chosen}
      onDone={() => viewCallback(chosen)}
      onClose={() => viewCallback()}
    >
      <SearchBar autoFocus isfixedTop={false} placeholder="搜索" onChangeText={setWords} />
      <ChoiceList
        single
        items={data_list.filter(({ class_name = '' }) => class_name.includes(words))}
        rowOf={({ class_name, teach_class }) => ({ key: String(teach_class.ID), name: class_name })}
        chosen={chosen ? [chosen] : []}
        onPress={({ teach_class }) => setChosen(teach_class.ID)}
        empty={<NoOptions list={data_list} />}
      />
    </ChooserPage>
  );
}
