import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Tap } from '@/common/controls';
import { useNavigation } from '@/common/navigation';
import { Picture, space } from '@/common/theme';
import type { CourseLevel } from '@/core/store/course';
import { LevelChooser } from './LevelChooser';

/** What the list of one course level is opened with. */
export interface LevelChoice {
  /** The course's level groups, for switching to another level. */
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
  /** The opener is a level's list already, and takes the choice itself. */
  isNotPushPage?: boolean;
  /** Takes the chooser away; it gets the choice only with `isNotPushPage`. */
  viewCallback: (choice?: LevelChoice & { is_changed: true }) => void;
}

interface Props extends CourseLevelsProps {
  /** The route that lists what a level has. */
  list: 'classScheduleManage' | 'studentSignupManage';
}

/** The levels of one course to choose from. */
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

/** Floats over the corner of a level's list, as the way to another level. */
export function LevelSwitch({ onPress }: { onPress: () => void }) {
  const bottom = useSafeAreaInsets().bottom + space.xl;
  return (
    <Tap aria-label="切换层级" style={[styles.switch, { bottom }]} onPress={onPress}>
      <Picture name="icons.switchover_tier" size={52} />
    </Tap>
  );
}

const styles = StyleSheet.create({ switch: { position: 'absolute', right: space.l } });
