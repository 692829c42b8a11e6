import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Tap } from '@/common/controls';
import { useNavigation } from '@/common/navigation';
import { Picture, space } from '@/common/theme';
import type { CourseLevel } from '@/core/store/course';
import { LevelChooser } from './LevelChooser';

/** The parameters of the list of a course level. */
export interface LevelChoice {
  /** The levels of the course in groups, for switching to another one. */
  currLevels: CourseLevel[];
  level_1: CourseLevel;
  level_2: CourseLevel;
  /** The value of `level_2`. */
  activeItem: string;
}

export interface CourseLevelsProps {
  currLevels: CourseLevel[];
  level_1_value?: string;
  activeItem?: string;
  /** The parent is such a list already, and handles the choice itself. */
  isNotPushPage?: boolean;
  /** Must remove the chooser. Called with the choice only if `isNotPushPage` is set. */
  viewCallback: (choice?: LevelChoice & { is_changed: true }) => void;
}

interface Props extends CourseLevelsProps {
  /** The route that lists the content of a level. */
  list: 'classScheduleManage' | 'studentSignupManage';
}

/** Lets the user choose a level of a course. */
export function CourseLevels({ list, currLevels, isNotPushPage, viewCallback, ...marked }: Props) {
  const navigation = useNavigation();
  const onPick = (level_1: CourseLevel, level_2: CourseLevel) => {
    const choice = { currLevels, level_1, level_2, activeItem: level_2.value };
    if (isNotPushPage) return viewCallback({ ...choice, is_changed: true });
    viewCallback();
    navigation.navigate(list, choice);
  };
  return <LevelChooser {...marked} groups={currLevels} onPick={onPick} onCancel={() => viewCallback()} />;
}

/** A floating button for switching to another level. */
export function LevelSwitch({ onPress }: { onPress: () => void }) {
  const bottom = useSafeAreaInsets().bottom + space.xl;
  return (
    <Tap aria-label="切换层级" style={[styles.switch, { bottom }]} onPress={onPress}>
      <Picture name="icons.switchover_tier" size={52} />
    </Tap>
  );
}

const styles = StyleSheet.create({ switch: { position: 'absolute', right: space.l } });
