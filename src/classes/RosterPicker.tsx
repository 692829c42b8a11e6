import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, Platform } from 'react-native';
import { type Candidate, ChoiceList, ChooserPage } from '@/common/people';
import { QKI18n } from '@/core/text';

interface Props {
  people: Candidate[];
  chosen: string[];
  onToggle: (key: string) => void;
  /** The text key of the button that submits the selection. */
  done: string;
  onDone: () => void;
  onClose: () => void;
  /** Shown above the people. */
  children?: ReactNode;
}

/** A page over the roster to select people in. */
export const RosterPicker = ({ people, chosen, onToggle, done, onDone, onClose, children }: Props) => (
  <ChooserPage title="" done={QKI18n.get(done)} onDone={onDone} onClose={onClose}>
    {children}
    <ChoiceList
      items={people}
      rowOf={(person) => person}
      chosen={chosen}
      onPress={({ key }) => onToggle(key)}
      around={(row, place) => <FadingIn index={place}>{row}</FadingIn>}
    />
  </ChooserPage>
);

/** Rows fade in one after the other. */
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
