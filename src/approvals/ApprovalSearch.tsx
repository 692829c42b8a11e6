/*
 * Shows a search bar with the focus in it, and below it the fields in which the keyword is looked
 * up. The component keeps no state: the bar receives both callbacks directly, and the back key
 * cancels as well. With a tipTitle, the placeholder and the hints name three fields, otherwise
 * two.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Page } from '@/common/controls';
import { SearchBar } from '@/common/header';
import { useBackKey } from '@/common/hooks';
import { Picture, type PictureName, QKColors, space, tone } from '@/common/theme';

/**
 * Everything except tipTitle is handed on to SearchBar, so a prop added here reaches the bar too
 * unless it is taken out first.
 */
interface Props {
  onSearch: (keyword: string) => void;
  onCancel: () => void;
  /** A hint at a further field that the keyword is compared with. */
  tipTitle?: string;
}

/**
 * May use the styles defined further down, since it only reads them when rendering, after the
 * whole module has run.
 */
const Hint = ({ icon, label }: { icon: PictureName; label: string }) => (
  <View style={styles.hint}>
    <Picture name={icon} size={32} />
    <Text style={styles.text}>{label}</Text>
  </View>
);

/** The keyword input, which is shown instead of the list until the user submits it. */
export function ApprovalSearch({ tipTitle, ...search }: Props) {
  useBackKey(search.onCancel);
  return (
    <Page
      scroll
      bar={
        <SearchBar
          {...search}
          autoFocus
          isfixedTop={false}
          cancelWhileUsed={false}
          placeholder={`搜索${tipTitle ? `${tipTitle}、` : ''}流程名称、申请正文`}
        />
      }
    >
      <View style={[styles.row, styles.caption]}>
        <View style={styles.rule} />
        <Text style={styles.text}>在这里可以搜索到</Text>
        <View style={styles.rule} />
      </View>
      <View style={styles.row}>
        {!!tipTitle && <Hint icon="icons.check_proposer" label={tipTitle} />}
        <Hint icon="icons.check_opinion" label="流程名称" />
        <Hint icon="icons.check_text_part" label="申请正文" />
      </View>
    </Page>
  );
}

/**
 * The two rules share the width left beside the caption, but neither grows beyond 73.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.m },
  caption: { marginTop: 80, marginBottom: space.xl },
  rule: { flex: 1, maxWidth: 73, height: StyleSheet.hairlineWidth, backgroundColor: QKColors.disableButton },
  hint: { width: 80, alignItems: 'center', gap: space.s },
  text: { fontSize: 14, color: tone.placeholder },
});
