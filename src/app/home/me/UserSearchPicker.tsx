import { useState } from 'react';
import { SearchBar } from '@/common/header';
import { PagedListView, usePagedList } from '@/common/list';
import { ChoiceRow, ChooserPage, type Chosen, isChosen, toggled } from '@/common/people';
import { userSearch } from '@/core/actions/people';
import { env } from '@/core/config';
import { QKI18n } from '@/core/text';

interface Person {
  uid: string;
  realname: string;
  icon?: string;
  department_name?: string;
  mobile?: string;
}

interface Props {
  title: string;
  /** Called with the chosen people in the order of choice, or without any for "取消". */
  viewEditCallback: (chosen?: Chosen[]) => void;
}

/** Without a keyword, only staff who are eligible for the committee are listed. A search finds everybody. */
const staffTypeFor = (keyword: string) => (keyword ? 2 : 1);

/** Lets the user choose people, also from several searches. Cancelling a search also clears the choice. */
export function UserSearchPicker({ title, viewEditCallback }: Props) {
  const [keyword, setKeyword] = useState('');
  const [chosen, setChosen] = useState<Chosen[]>([]);
  const people = usePagedList<Person>({
    load: (page) =>
      userSearch({ pageIndex: page, pageSize: env.defaultPageSize, keyword, staffType: staffTypeFor(keyword) }),
    pageSize: env.defaultPageSize,
    keyOf: ({ uid }) => uid,
    readOnly: true,
    query: keyword,
  });
  const count = chosen.length ? `(${chosen.length})` : '';
  return (
    <ChooserPage
      title={title}
      done={QKI18n.get('Save') + count}
      disabled={!chosen.length}
      onDone={() => viewEditCallback(chosen)}
      onClose={() => viewEditCallback()}
    >
      <SearchBar
        isPerson
        isfixedTop={false}
        onSearch={setKeyword}
        onCancel={() => {
          setKeyword('');
          setChosen([]);
        }}
      />
      <PagedListView list={people} wideRows extraData={chosen} refreshableTitleRefreshEnd="数据已更新">
        {(person) => (
          <ChoiceRow
            name={person.realname}
            picture={person.icon ?? null}
            detail={[person.department_name, person.mobile].filter(Boolean).join('  ')}
            chosen={isChosen(chosen, person.uid)}
            onPress={() => setChosen(toggled(chosen, { selectedKey: person.uid, selectedLabel: person.realname }))}
          />
        )}
      </PagedListView>
    </ChooserPage>
  );
}
