import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { QKButton } from '@/common/controls';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { GridCell, PeopleGrid } from '@/common/people';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import type { TeachClassInfo } from '@/core/actions/teachClass';
import { ClassStudentAddPicker, ClassStudentDeletePicker } from './RosterPickers';
import type { ClassMember } from './teachClass';

export interface ApplyClassStudentParams {
  /** The class as the sign-up lists it: `maxStudents` is its number of places. */
  teachclass: TeachClassInfo & { maxStudents?: number };
  /** Called after every change, once this screen has closed. */
  callback?: () => void;
}

/** The members of a class during sign-up. The screen closes after each change, because it can't load the new counts. */
export function ApplyClassStudent({ navigation, params }: ScreenProps<'applyClassStudent'>) {
  const { teachclass, callback }: ApplyClassStudentParams = params;
  const { classNum = 0, maxStudents = 0 } = teachclass;
  const members: ClassMember[] = teachclass.member_list ?? [];
  const [mode, setMode] = useState<'View' | 'Select' | 'Delete'>('View');
  useHeader({ title: `本班学员 ${classNum}/${maxStudents}` });

  const picker = {
    currentDataModel: teachclass,
    inviewCallback: () => setMode('View'),
    viewCallback: () => {
      setMode('View');
      callback?.();
      navigation.goBack();
    },
  };
  const places = `当前班级招生人数建议为${maxStudents}人，已招生${classNum}人`;

  return (
    <View style={styles.page}>
      {members.length ? (
        <ScrollView contentContainerStyle={styles.content}>
          <View style={styles.card}>
            <PeopleGrid
              people={members.map(({ teachclassmemberID, realname, icon }) => ({
                key: teachclassmemberID,
                name: realname,
                picture: icon,
              }))}
            >
              <GridCell name="新增学员" onPress={() => setMode('Select')}>
                <Sign name="icons.add" />
              </GridCell>
              <GridCell name="删除学员" onPress={() => setMode('Delete')}>
                <Sign name="icons.remove" />
              </GridCell>
            </PeopleGrid>
          </View>
          <Text style={styles.note}>{`注：${places}。`}</Text>
        </ScrollView>
      ) : (
        <View style={styles.empty}>
          <Text style={styles.note}>{places}</Text>
          <QKButton caption="新增学员" onPress={() => setMode('Select')} />
        </View>
      )}
      {mode === 'Select' && <ClassStudentAddPicker {...picker} />}
      {mode === 'Delete' && <ClassStudentDeletePicker {...picker} studentList={members} />}
    </View>
  );
}

/** The same size as the people beside it. */
const Sign = ({ name }: { name: 'icons.add' | 'icons.remove' }) => (
  <View style={styles.sign}>
    <Picture name={name} size={20} style={styles.signPicture} />
  </View>
);

const styles = StyleSheet.create({
  sign: {
    width: 46,
    height: 46,
    borderRadius: 23,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: QKColors.bodybj,
  },
  signPicture: { tintColor: QKColors.default },
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  content: { padding: space.m, gap: space.m },
  card: { padding: space.m, borderRadius: radius.m, backgroundColor: QKColors.whiteBackground },
  empty: { flex: 1, justifyContent: 'center', gap: space.xl, padding: space.xl, paddingBottom: 120 },
  note: { fontSize: 14, lineHeight: 21, color: tone.placeholder, textAlign: 'center' },
});
