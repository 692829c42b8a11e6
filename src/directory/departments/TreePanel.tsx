/*
 * Lists the departments as an indented column of radio rows in a panel at the right edge. The
 * parent owns both the open flag and the selection; the panel just animates and reports taps. It
 * stays mounted while closed, shifted out by its own width, so closing must also hide and disable
 * its rows.
 */
import { useEffect, useState } from 'react';
import { Animated, Platform, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Tap } from '@/common/controls';
import { QKColors, space, tone } from '@/common/theme';
import type { DepartmentNode } from '@/core/actions/organisation';
import { NO_ID } from '@/core/utils/values';
import { isSelectable, listedNodes } from './tree';

interface Props {
  nodes: DepartmentNode[];
  selected?: DepartmentNode;
  open: boolean;
  onSelect: (node: DepartmentNode) => void;
}

/**
 * Used both as the panel's width and as its closed offset. A smaller offset would leave a strip of
 * the panel visible.
 */
const WIDTH = 251;
const INDENT = 20;

/** The list of departments to choose from. It slides in from the right. */
export function TreePanel({ nodes, selected, open, onSelect }: Props) {
  // The lazy initializer creates a single animated value that lasts as long as the component. It
  // begins at the closed offset, so the first render shows no panel.
  const [translateX] = useState(() => new Animated.Value(WIDTH));
  useEffect(() => {
    const slide = Animated.timing(translateX, {
      toValue: open ? 0 : WIDTH,
      duration: 400,
      useNativeDriver: Platform.OS !== 'web',
    });
    slide.start();
    // Toggling during a slide stops the running one, and the next starts from the position
    // reached.
    return () => slide.stop();
  }, [open, translateX]);
  return (
    <Animated.View aria-hidden={!open} style={[styles.panel, open && styles.open, { transform: [{ translateX }] }]}>
      <ScrollView showsVerticalScrollIndicator={false}>
        {listedNodes(nodes).map((node) => {
          // The assertion relies on listedNodes returning nodes that have a Department.
          const { DepartmentID, DepartmentName, ParentID, Depth } = node.Department!;
          // Top departments are not indented. Below them Depth counts from 1, so Depth 3 gives
          // level 2 and 40 extra points of padding. A missing or zero Depth is treated as 2, one
          // step in.
          const level = ParentID === NO_ID ? 0 : (Depth || 2) - 1;
          // Nodes that cannot be selected still appear, greyed out, as headings for the others.
          const selectable = isSelectable(node);
          return (
            <Tap
              row
              key={DepartmentID}
              role="radio"
              aria-checked={node === selected}
              disabled={!open || !selectable}
              style={[styles.row, { paddingLeft: space.xl + INDENT * level }]}
              onPress={() => onSelect(node)}
            >
              <View style={styles.square} />
              <Text
                style={[styles.name, !selectable && styles.heading, node === selected && styles.selected]}
                numberOfLines={1}
              >
                {DepartmentName}
              </Text>
            </Tap>
          );
        })}
      </ScrollView>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  panel: { position: 'absolute', top: 0, right: 0, bottom: 0, width: WIDTH, backgroundColor: QKColors.whiteBackground },
  open: { boxShadow: `0 0 24px -8px ${tone.mask}` },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, height: 48, paddingRight: space.l },
  square: { width: 4, height: 4, backgroundColor: tone.brand },
  name: { flex: 1, fontSize: 16, color: QKColors.default_color },
  heading: { color: tone.placeholder },
  selected: { fontWeight: '600', color: tone.brand },
});
