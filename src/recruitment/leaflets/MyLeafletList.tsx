/*
 * Pages through the school's leaflets and lets the user open, edit, publish or delete them.
 * Opening and editing first put the leaflet into the store, because the next screen reads it from
 * there. Publishing and deleting share one path that asks, sends and then reloads the list.
 */
import { StyleSheet, View } from 'react-native';
import { Tap } from '@/common/controls';
import { type Confirmation, confirm, type Sendable, send } from '@/common/dialog';
import { useSingleFlight } from '@/common/hooks';
import { EmptyView, PagedListView, usePagedList } from '@/common/list';
import { useNavigation } from '@/common/navigation';
import { Picture, space } from '@/common/theme';
import { chooseNowTemp, customList, deleTemplete, publishTemp } from '@/core/actions/recruitment';
import { call, run } from '@/core/operation';
import { LeafletCard } from './cards';
import { type CustomizedInfo, useLeafletChanges, withDefaultCover } from './leaflet';

/**
 * Goes to both the request and the list hook, which have to agree on the size of a page.
 */
const pageSize = 6;
/**
 * Sizes the floating button and also the padding under the list, so that the last card can be
 * scrolled clear of it.
 */
const PLUS = 60;

const PUBLISH = { title: '提示', message: '发布成功后，您的同事均可以分享此微单，确定发布吗' };
const DELETE = { title: '删除确认', message: '删除成功后您的辛苦就白费了，确定删除此微单吗？', destructive: true };

/** The school's leaflets, published or still being edited. */
export function MyLeafletList() {
  const navigation = useNavigation();
  const leaflets = usePagedList<CustomizedInfo>({
    load: (pageIndex) => call(customList({ pageIndex, pageSize }), 'err'),
    keyOf: (leaflet) => leaflet.CustomizedID,
    query: useLeafletChanges(),
    pageSize,
  });
  // The caller has already built the operation when the question appears, but it reaches `send`
  // only after a yes.
  const [decide] = useSingleFlight(async (question: Confirmation, operation: Sendable) => {
    if (!(await confirm(question))) return;
    await send(operation);
    // Runs whatever `send` answered, so the list also refreshes after a refused change. It isn't
    // awaited, so the flight ends without waiting for the new rows.
    void leaflets.reload();
  });
  // The opened page shares the record in the store, and its copy button leads to the editor, which
  // starts from that same record. The leaflet comes back from the card, so it already has its
  // default cover.
  const onOpen = (leaflet: CustomizedInfo) => {
    const { TemplateUrl: url = '', CustomizedID, Status, DateEnd } = leaflet;
    run(chooseNowTemp(leaflet));
    navigation.navigate('TemplatePublishDetail', { url, CustomizedID, Status, DateEnd });
  };
  // Stores a copy marked with `edit`, leaving the row itself unchanged. No params are passed, so
  // the editor doesn't treat it as a copy.
  const onEdit = (leaflet: CustomizedInfo) => {
    run(chooseNowTemp({ ...leaflet, edit: true }));
    navigation.navigate('TemplateEdit');
  };

  return (
    <View style={styles.frame}>
      <PagedListView
        list={leaflets}
        contentContainerStyle={styles.content}
        renderEmptyView={() => <EmptyView first_title="您尚未定制过微单" second_title="点击下方➕开始定制吧" inList />}
      >
        {(leaflet) => (
          <LeafletCard
            leaflet={withDefaultCover(leaflet)}
            onOpen={onOpen}
            onEdit={onEdit}
            onPublish={({ CustomizedID }) => decide(PUBLISH, publishTemp(CustomizedID))}
            onDelete={({ CustomizedID }) => decide(DELETE, deleTemplete(CustomizedID))}
          />
        )}
      </PagedListView>
      <Tap aria-label="新建微单" style={styles.plus} onPress={() => navigation.navigate('enrollmentTemplate')}>
        <Picture name="icons.recruit_add_shadow" size={PLUS} />
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  content: { paddingBottom: PLUS + space.m },
  plus: { position: 'absolute', bottom: space.m, alignSelf: 'center' },
});
