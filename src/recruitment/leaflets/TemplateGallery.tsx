/*
 * Lists the templates as large cards with a badge on recent ones. A tap stores the template and
 * opens its page, and the editor reached from there begins with the stored record. This makes the
 * gallery the first step in creating a leaflet.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { Page, Tap } from '@/common/controls';
import { PagedListView, usePagedList } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { QKColors, radius, space, tone } from '@/common/theme';
import { chooseNowTemp, templateList } from '@/core/actions/recruitment';
import { env } from '@/core/config';
import { call, run } from '@/core/operation';
import type { LeafletTemplate } from '@/core/store/tuiguan';
import { loadable } from '@/platform/links';
import { isRecent, withDefaultCover } from './leaflet';

/** The templates for new leaflets. */
export function TemplateGallery({ navigation }: ScreenProps<'enrollmentTemplate'>) {
  // The page size of 15 goes to the request alone. `MyLeafletList` also hands its size to the
  // hook, so check what the hook assumes before changing this number.
  const templates = usePagedList<LeafletTemplate>({
    load: (pageIndex) => call(templateList({ pageIndex, pageSize: 15 }), 'err'),
    keyOf: (template) => template.TemplateID,
  });
  // Stores the template before navigating. The next page receives only its key and address and
  // passes nothing on, so the editor has no other source for the rest of the record.
  const open = (template: LeafletTemplate) => {
    run(chooseNowTemp(template));
    navigation.navigate('TemplateDetail', { key: template.TemplateKey, url: template.TemplateUrl ?? '' });
  };
  return (
    <Page>
      <PagedListView list={templates} emptyTips="数据为空～">
        {(row) => {
          // Used for both the picture and `open`, so the stored template carries the same cover
          // that the card shows. `env.leafletPlaceholder` steps in if there is still no cover
          // path.
          const template = withDefaultCover(row);
          return (
            <Tap row style={styles.card} onPress={() => open(template)}>
              <Image
                source={{ uri: loadable(template.CoverImagePath ?? env.leafletPlaceholder) }}
                style={styles.cover}
                aria-hidden
              />
              {isRecent(template.CreatedDate) && <Text style={styles.recent}>NEW</Text>}
              <View style={styles.line}>
                <Text style={styles.title} numberOfLines={1}>
                  {template.Title || '少儿英语招生进行中'}.
                </Text>
                <Text style={styles.use}>{'使用此模版>>'}</Text>
              </View>
            </Tap>
          );
        }}
      </PagedListView>
    </Page>
  );
}

/**
 * The card's `overflow: 'hidden'` clips the cover, which fills the full width, to the rounded
 * corners. The cover's height follows from its ratio: 350 wide gives 250 high. The title takes the
 * space that the prompt beside it leaves and is cut to one line.
 */
const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    marginTop: space.m,
    marginHorizontal: space.m,
    borderRadius: radius.m,
    backgroundColor: QKColors.whiteBackground,
  },
  cover: { width: '100%', aspectRatio: 1.4, backgroundColor: tone.field },
  recent: {
    position: 'absolute',
    right: 0,
    overflow: 'hidden',
    paddingHorizontal: 10,
    borderBottomLeftRadius: radius.m,
    fontSize: 12,
    lineHeight: 24,
    fontWeight: '700',
    color: QKColors.lightText,
    backgroundColor: tone.brand,
  },
  line: { height: 48, flexDirection: 'row', alignItems: 'center', gap: space.m, paddingHorizontal: space.m },
  title: { flex: 1, fontSize: 15, color: QKColors.default_color },
  use: { fontSize: 13, color: tone.brand },
});
