/*
 * Lets the user search for items and collect several of them before handing them to the document
 * in one go. Typed filter values wait in local state until the search button passes them to the
 * list, whose load function then picks the endpoint. The collected items are kept apart from the
 * list, so they survive a new search. Nothing reaches the caller until the drawer is confirmed or
 * closed.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PillButton, QKButton } from '@/common/controls';
import { type FilterSection, FilterSections, SideDrawer, useFilteredList } from '@/common/filter';
import { PagedListView } from '@/common/list';
import { QKColors, space } from '@/common/theme';
import { type Id, type Item, ownItemPage, type StockRow, stockPage } from '../operations';
import { ItemHead, ItemRow } from './ItemTable';

type Search = { resourceType: number; productType: number; productCode?: string; productName?: string };

/**
 * Used both as the option's value and in the test in load, so that the choice and the endpoint
 * stay in step.
 */
const OWN_ITEMS = 1;
/**
 * Starts both the fields and the list, so the filter shows the values that the first rows were
 * loaded with.
 */
const first: Search = { resourceType: 1, productType: 0 };

const sections: FilterSection<Search>[] = [
  { kind: 'text', title: '物品编号', field: 'productCode', hint: '请输入', maxLength: 50 },
  { kind: 'text', title: '物品名称', field: 'productName', hint: '请输入', maxLength: 50 },
  {
    kind: 'choice',
    title: '选择方式',
    field: 'resourceType',
    options: [
      { label: '本仓库存在物品', value: 1 },
      { label: '所有物品', value: 2 },
    ],
  },
  {
    kind: 'choice',
    title: '物品性质',
    field: 'productType',
    options: [
      { label: '总部', value: 0 },
      { label: '盟校自建', value: OWN_ITEMS },
    ],
  },
];

/**
 * Items are matched by product code rather than by row id, here and in action, so two rows with
 * the same code count as one item.
 */
const codesOf = (items: readonly Item[]) => new Set(items.map(({ productCode }) => productCode));

interface Props {
  /** The warehouse whose stock is shown. */
  whId?: Id;
  /** The items that are already in the document and can't be added again. */
  condition: readonly Item[];
  /** Called with the items after "确定", in the order of selection, or without any when the picker is closed. */
  onCallback: (answer?: { select: Item[] }) => void;
}

/** Selects the items of an outbound document. */
export function InventoryItemPicker({ whId, condition, onCallback }: Props) {
  // The typed text only applies after "搜索", so that further pages belong to the same search.
  const [typed, setTyped] = useState(first);
  const items = useFilteredList<StockRow, Search>({
    first,
    // Own items come from a different endpoint than warehouse stock. The warehouse id is added
    // here rather than kept in the search values, so it is sent with each page of either list.
    load: (search, page) => (search.productType === OWN_ITEMS ? ownItemPage : stockPage)({ ...search, whId }, page),
    keyOf: ({ id }) => id,
  });
  const [select, setSelect] = useState<Item[]>([]);
  const selectedList = codesOf(condition);
  const selectMap = codesOf(select);

  // An item that is already in the document gets no button at all. Others get one that adds the
  // item or, once it is picked, removes it.
  const action = (item: Item) => {
    const same = ({ productCode }: Item) => productCode === item.productCode;
    if (selectedList.has(item.productCode)) return null;
    const isPicked = selectMap.has(item.productCode);
    // Decides from the latest selection instead of isPicked, so two quick presses add and then
    // remove the item rather than adding it twice.
    const toggle = () => setSelect((all) => (all.some(same) ? all.filter((one) => !same(one)) : [...all, item]));
    return <PillButton title={isPicked ? '移除' : '加入'} about={item.productName} quiet={isPicked} onPress={toggle} />;
  };

  return (
    <SideDrawer label="添加物品" scroll={false} onClose={() => onCallback()} onOk={() => onCallback({ select })}>
      <PagedListView
        list={items}
        renderHeader={() => (
          <View>
            <FilterSections
              sections={sections}
              values={typed}
              onChange={(changes) => setTyped({ ...typed, ...changes })}
            />
            <QKButton look="outlined" caption="搜索" style={styles.search} onPress={() => items.startSearch(typed)} />
            <ItemHead figure="库存数量" />
          </View>
        )}
      >
        {(item) => (
          <ItemRow item={item} figure={<Text style={styles.stock}>{item.stockNum}</Text>}>
            {action(item)}
          </ItemRow>
        )}
      </PagedListView>
    </SideDrawer>
  );
}

const styles = StyleSheet.create({
  search: { margin: space.l, marginTop: space.s },
  stock: { fontSize: 16, color: QKColors.default_color },
});
