import { StyleSheet, View } from 'react-native';
import { FactLine } from '@/common/controls';
import { type FilterCondition, useFilteredList, useWarehouses } from '@/common/filter';
import { ServerPicture } from '@/common/media/ServerPicture';
import { radius, space, tone } from '@/common/theme';
import { env } from '@/core/config';
import { Heading, InventoryList, LinesCard } from './InventoryList';
import { type Query, type StockRow, stockPage } from './operations';

const stockQuery = (filter: FilterCondition) => ({
  categoryId: (filter.jxcCategory3 ?? filter.jxcCategory2 ?? filter.jxcCategory1)?.value,
  productName: filter.jxcProductName,
  productSource: filter.jxcProductSource,
  whId: filter.jxcWh?.value,
});

/** The current stock of the school's warehouses. */
export function RealTimeInventory() {
  const jxcStoreList = useWarehouses();
  const stock = useFilteredList<StockRow, Query>({ first: {}, load: stockPage, keyOf: ({ id }) => id });
  return (
    <InventoryList
      title="即时库存"
      list={stock}
      filter={{
        jxcStoreList,
        is_filter_jxc_category: true,
        is_filter_jxc_product_name: true,
        is_filter_jxc_product_source: true,
        is_filter_jxc_product_store: true,
      }}
      queryOf={stockQuery}
    >
      {({ imagePath, productName, whName, stockNum }) => (
        <LinesCard>
          <View style={styles.row}>
            <View style={styles.picture}>{!!imagePath && <ServerPicture uri={env.jxcImageUrl + imagePath} />}</View>
            <View style={styles.words}>
              <Heading text={productName} />
              <FactLine label="仓库：" value={whName} lines={1} />
              <FactLine label="库存：" value={stockNum} lines={1} />
            </View>
          </View>
        </LinesCard>
      )}
    </InventoryList>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.m },
  picture: { width: 88, height: 88, overflow: 'hidden', borderRadius: radius.m, backgroundColor: tone.field },
  words: { flex: 1, justifyContent: 'center', gap: 2 },
});
