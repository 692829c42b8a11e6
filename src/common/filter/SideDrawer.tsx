import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { QKColors, QKWHs, space } from '@/common/theme';
import { QKButton } from '../controls/QKButton';
import { Overlay } from '../dialog';
import { useIsSeen } from '../navigation';

interface Props {
  children: ReactNode;
  /** Called for a tap beside the drawer, or the back key. */
  onClose: () => void;
  /** Each of them adds its button: "重置", "确定". */
  onReset?: () => void;
  onOk?: () => void;
  /** Shown in the row of these buttons, before them. */
  foot?: ReactNode;
  /** The width of the screen that stays uncovered on the left. */
  gap?: number;
  /** False: the children fill the drawer and scroll themselves, as a list does. */
  scroll?: boolean;
  label?: string;
}

/** The filter drawer at the right edge, with "重置" and "确定" at the bottom. */
export function SideDrawer(props: Props) {
  const { children, onClose, onReset, onOk, foot, gap = 41, scroll = true, label = '筛选' } = props;
  const insets = useSafeAreaInsets();
  const isSeen = useIsSeen();
  return (
    <Overlay from="right" onClose={onClose} away={!isSeen} label={label}>
      <View
        style={[
          styles.panel,
          { width: QKWHs.width_window - gap, paddingTop: insets.top, paddingBottom: Math.max(insets.bottom, space.s) },
        ]}
      >
        {scroll ? (
          <ScrollView
            style={styles.column}
            contentContainerStyle={styles.content}
            showsVerticalScrollIndicator={false}
            keyboardShouldPersistTaps="handled"
          >
            {children}
          </ScrollView>
        ) : (
          <View style={styles.column}>{children}</View>
        )}
        <View style={styles.buttons}>
          {foot}
          {onReset && (
            <QKButton
              caption="重置"
              style={[styles.button, styles.reset]}
              text_style={styles.resetText}
              onPress={onReset}
            />
          )}
          {onOk && <QKButton caption="确定" style={styles.button} onPress={onOk} />}
        </View>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  panel: { flex: 1, backgroundColor: QKColors.whiteBackground },
  column: { flex: 1 },
  content: { paddingBottom: space.xl },
  buttons: {
    flexDirection: 'row',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingTop: space.s,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: QKColors.splitlineColor,
  },
  button: { flex: 1, height: 44 },
  reset: { borderWidth: 1, borderColor: QKColors.disableButton, backgroundColor: QKColors.whiteBackground },
  resetText: { color: QKColors.default },
});
