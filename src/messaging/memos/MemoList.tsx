import { useState } from 'react';
import { Text, View } from 'react-native';
import { anytime, Page, Tap } from '@/common/controls';
import { ChoiceCell, FilteredList, SearchCell, useFilteredList } from '@/common/filter';
import { BarButton, ScreenBar, SearchBar } from '@/common/header';
import { useBackKey } from '@/common/hooks';
import { LoadedFooter } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { memoColors, Picture } from '@/common/theme';
import { plainText } from '@/core/utils/html';
import { look } from '../parts/look';
import { categories, type Memo } from './memo';
import { type MemoSearch, memoList } from './operations';

const shareTypes = ['全部便签', '我的便签', '共享便签'].map((label, value) => ({ label, value }));
const types = [{ label: '全部类型', value: 0 }, ...categories];

export function MemoList({ navigation }: ScreenProps<'my_memo'>) {
  const list = useFilteredList<Memo, MemoSearch>({
    first: { type: 0, content: '' },
    load: memoList,
    keyOf: (memo) => memo.UserMemoID,
  });
  const { search, reload } = list;
  const [searching, setSearching] = useState(false);
  const [searched, setSearched] = useState(false);
  const [hasChosenType, setHasChosenType] = useState(false);

  const add = () => {
    setSearching(false);
    navigation.navigate('edit_memo', { reload });
  };
  const find = (content: string) => {
    setSearching(false);
    setSearched(true);
    list.startSearch({ ...search, content });
  };
  const clear = () => {
    setSearched(false);
    setHasChosenType(false);
    list.clear({ type: 0, content: '', shareType: 0 });
  };

  const cells = (
    <>
      <SearchCell keyword={search.content} onPress={() => setSearching(true)} />
      <ChoiceCell
        title="选择"
        options={types}
        value={search.type}
        text={hasChosenType ? undefined : '全部类别'}
        onChange={({ value: type }) => {
          setHasChosenType(true);
          list.startSearch({ ...search, type });
        }}
      />
      <ChoiceCell
        title="选择"
        options={shareTypes}
        value={search.shareType}
        onChange={({ value: shareType }) => list.startSearch({ ...search, shareType })}
      />
    </>
  );
  return (
    <Page bar={<ScreenBar title="我的便签" right={<BarButton title="新增" icon="icons.add" onPress={add} />} />}>
      {searching ? (
        <MemoSearchPanel onSearch={find} onCancel={() => setSearching(false)} />
      ) : (
        <FilteredList
          list={list}
          cells={cells}
          onClear={searched ? clear : undefined}
          emptyTips={search.content || search.type ? '没有搜索到符合条件的数据' : '暂无数据'}
          contentContainerStyle={look.cards}
        >
          {(memo) => (
            <MemoRow
              memo={memo}
              onPress={anytime(() =>
                navigation.navigate('memoDetail', { dataModel: memo, reload, list: list.followed }),
              )}
            />
          )}
        </FilteredList>
      )}
    </Page>
  );
}

function MemoSearchPanel({ onSearch, onCancel }: { onSearch: (keyword: string) => void; onCancel: () => void }) {
  useBackKey(onCancel);
  return (
    <>
      <SearchBar isfixedTop={false} autoFocus placeholder="搜索便签" onSearch={onSearch} onCancel={onCancel} />
      <LoadedFooter text="请输入便签内容进行搜索" />
    </>
  );
}

const MemoRow = ({ memo, onPress }: { memo: Memo; onPress: () => void }) => (
  <Tap row style={look.card} onPress={onPress}>
    <View style={look.line}>
      <Text style={[look.text, look.fills]} numberOfLines={2}>
        {plainText(memo.MemoContent)}
      </Text>
      {!!memo.isShare && <Picture name="office.shared" alt="共享" />}
    </View>
    <View style={look.line}>
      <Text style={[look.quiet, look.fills]}>{memo.CreatedDate}</Text>
      <Text style={[look.quiet, { color: memoColors[memo.MemoTypeName ?? ''] ?? memoColors.其它 }]}>
        {memo.MemoTypeName}
      </Text>
    </View>
  </Tap>
);
