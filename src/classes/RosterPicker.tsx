import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, FlatList, Platform } from 'react-native';
import { NoOptions } from '@/common/form/awaited';
import { ChoiceRow, ChooserPage } from '@/common/people';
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
  <ChooserPage title="" done={QKI18n.get(done)} onDone={onDone} onClose={onClose}>
    {children}
    <FlatList
      data={people}
      extraData={chosen}
      keyExtractor={({ key }) => key}
      keyboardShouldPersistTaps="handled"
      ListEmptyComponent={<NoOptions list={people} />}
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
  </ChooserPage>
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
