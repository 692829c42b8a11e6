import { StyleSheet, Text, View } from 'react-native';
import { Avatar, FactLine } from '@/common/controls';
import type { ScreenProps } from '@/common/navigation';
import type { StudentItem } from '@/common/people';
import { CourseOverview, PersonSearchPanel } from '@/common/school';
import { QKColors, space, tone } from '@/common/theme';
import { studentListQuery } from '@/core/actions/people';
import { CourseLevelPicker } from './CourseLevelPicker';

const everybody = {
  pageSize: 15,
  StudentNo: '',
  SchoolID: '',
  SchoolName: '',
  Grade: '',
  ContactTelephone: '',
  ContactPerson: '',
  EmergencyTelephone: '',
  SearchStatus: 1,
};

const nameOf = ({ user }: StudentItem) => user?.realname ?? user?.realName ?? '';

/** Leads to the classes of a course level or, by a search for a name, to the courses of one student. */
export const StudentSignupCourse = ({ navigation }: ScreenProps<'studentSignupCourse'>) => (
  <CourseOverview<StudentItem>
    Levels={CourseLevelPicker}
    Search={SignupStudentSearch}
    onPerson={(item) => navigation.navigate('ApplyStudentSearchResult', { StudentName: nameOf(item) })}
  />
);

const SignupStudentSearch = ({ viewCallback }: { viewCallback: (student?: StudentItem) => void }) => (
  <PersonSearchPanel<StudentItem>
    placeholder="搜索学员当前学期报名课程..."
    load={(RealName, pageIndex) => studentListQuery({ ...everybody, RealName, pageIndex })}
    keyOf={({ student }) => student?.StudentID}
    viewCallback={viewCallback}
  >
    {(item) => <StudentRow item={item} />}
  </PersonSearchPanel>
);

const StudentRow = ({ item }: { item: StudentItem }) => (
  <>
    <Avatar name={nameOf(item)} picture={item.user?.icon} size={48} color={tone.person} />
    <View style={styles.words}>
      <View style={styles.head}>
        <Text style={styles.name} numberOfLines={2}>
          {nameOf(item)} <Text style={styles.small}>{item.student?.StudentNo}</Text>
        </Text>
        <Text style={styles.small}>{item.Grade}</Text>
      </View>
      <FactLine label="校区：" value={item.schoolName} lines={1} />
    </View>
  </>
);

const styles = StyleSheet.create({
  words: { flex: 1, gap: 2 },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { flex: 1, fontSize: 16, lineHeight: 22, color: QKColors.default_color },
  small: { fontSize: 13, color: tone.placeholder },
});
