import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, FlatList, Platform, StyleSheet, Text, View } from 'react-native';
import { Overlay } from '@/common/dialog';
import { BarButton, ScreenBar } from '@/common/header';
import { ChoiceRow } from '@/common/people';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';

export interface Candidate {
  key: string;
  name: string;
  mobile?: string;
  picture?: string;
}

interface Props {
  people: Candidate[];
  chosen: string[];
  onToggle: (key: string) => void;
  /** The button that does something with those who are chosen. */
  done: string;
  onDone: () => void;
  onClose: () => void;
  /** Above the people. */
  children?: ReactNode;
}

/** People to tick, in a page over the roster. */
export const RosterPicker = ({ people, chosen, onToggle, done, onDone, onClose, children }: Props) => (
  <Overlay from="full" label={QKI18n.get(done)} onClose={onClose}>
    <View style={styles.page}>
      <ScreenBar
        title=""
        left={
          <BarButton title={QKI18n.get('关闭')} onPress={onClose}>
            <Picture name="icons.dropdown" size={20} style={styles.icon} />
          </BarButton>
        }
        right={<BarButton title={QKI18n.get(done)} onPress={onDone} />}
      />
      {children}
      <FlatList
        data={people}
        extraData={chosen}
        keyExtractor={({ key }) => key}
        keyboardShouldPersistTaps="handled"
        ListEmptyComponent={<Text style={styles.none}>{QKI18n.get('暂无数据')}</Text>}
        renderItem={({ item: { key, name, mobile, picture }, index }) => (
          <FadingIn index={index}>
            <ChoiceRow
              name={name}
              detail={mobile}
              picture={picture ?? null}
              chosen={chosen.includes(key)}
              onPress={() => onToggle(key)}
            />
          </FadingIn>
        )}
      />
    </View>
  </Overlay>
);

/** Rows appear one after the other. */
function FadingIn({ index, children }: { index: number; children: ReactNode }) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const appearing = Animated.timing(opacity, {
      toValue: 1,
      duration: 400,
      delay: 10 + (index % 12) * 40,
      easing: Easing.out(Easing.ease),
      useNativeDriver: Platform.OS !== 'web',
    });
    appearing.start();
    return () => appearing.stop();
  }, [opacity, index]);
  return <Animated.View style={{ opacity }}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  icon: { tintColor: QKColors.AppMainColor },
  none: { padding: space.xl, fontSize: 14, color: tone.placeholder, textAlign: 'center' },
});
