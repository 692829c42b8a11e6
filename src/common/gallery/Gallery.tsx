/*
 * Shows sample entries of the common components, one group at a time. The buttons at the top are
 * the keys of `groups`; pressing one stores its key in `open`, which selects the entries drawn
 * below. Each entry is mounted as a component of its own under its name.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { QKColors, QKFontSizes, radius, space, tone } from '@/common/theme';
import { controls } from './controls';
import { dialogs } from './dialogs';
import { forms } from './forms';
import { lists } from './lists';
import { media } from './media';
import { pickers } from './pickers';
import type { GalleryEntry } from './types';

/** Each group is a file beside this one. */
const groups: Record<string, GalleryEntry[]> = { controls, dialogs, forms, lists, media, pickers };

/** Every common component in its states, for development: `dev.gallery('dialogs')` in the browser's console. */
export function Gallery({ params }: { params?: { group?: string } }) {
  // The parameter counts on the first render only; afterwards the buttons decide. Without it, the
  // first key of `groups` is opened, which is `controls`. A key that doesn't exist marks no button
  // and leaves the area below empty.
  const [open, setOpen] = useState(params?.group ?? Object.keys(groups)[0]!);
  // `open` is also the key of the ScrollView, so another group starts at the top with fresh
  // entries, and what was typed or chosen in the old ones is gone. Names are keys too and must
  // differ within a group.
  return (
    <View style={styles.page}>
      <View style={styles.groups}>
        {Object.keys(groups).map((group) => (
          <Pressable
            key={group}
            role="button"
            onPress={() => setOpen(group)}
            style={[styles.group, group === open && styles.open]}
          >
            <Text style={[styles.groupText, group === open && styles.openText]}>{group}</Text>
          </Pressable>
        ))}
      </View>
      <ScrollView key={open} contentContainerStyle={styles.entries} keyboardShouldPersistTaps="handled">
        {groups[open]?.map(({ name, render: Entry }) => (
          <View key={name}>
            <Text style={styles.name}>{name}</Text>
            <Entry />
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  groups: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s, padding: space.s },
  group: { paddingHorizontal: space.m, paddingVertical: space.s, borderRadius: radius.round, backgroundColor: '#fff' },
  open: { backgroundColor: tone.brand },
  groupText: { fontSize: QKFontSizes.normal, color: QKColors.default_color },
  openText: { color: QKColors.lightText },
  entries: { paddingBottom: 80 },
  name: {
    marginTop: space.l,
    marginBottom: space.xs,
    marginHorizontal: space.m,
    fontSize: 12,
    color: tone.placeholder,
  },
});
