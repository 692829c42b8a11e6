/*
 * Fills the shared course overview with the parts that belong to scheduling: a chooser of course
 * levels and a search for teachers. Typing a name queries the teacher list page by page, and each
 * hit is drawn as a row with avatar, gender and employment status. A chosen teacher's `uid` and
 * `name` become the parameters of the next screen, while the row itself shows `realname`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, StatusTag } from '@/common/controls';
import type { ScreenProps } from '@/common/navigation';
import { CourseOverview, PersonSearchPanel } from '@/common/school';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { teacherListQuery } from '@/core/actions/people';
import { call } from '@/core/operation';
import { sameValue } from '@/core/utils/values';
import { CourseLevelChooser } from './CourseLevelChooser';

interface TeacherItem {
  user?: { uid?: string; name?: string; realname?: string; icon?: string; gender?: number; mobile?: string };
  teacher?: { Status?: number };
}

/**
 * The conditions that stay the same for each request. The name and the page number are spread in
 * beside them, and the fixed page size keeps consecutive pages from overlapping.
 */
const anybody = { pageSize: 15, userName: '', mobilePhone: '', teacherStatus: -1, teacherCertificate: -1 };

/** Leads to the scheduled lessons, by course level or by teacher. */
export const ClassScheduleCourse = ({ navigation }: ScreenProps<'classScheduleCourse'>) => (
  <CourseOverview<TeacherItem>
    Levels={CourseLevelChooser}
    Search={TeacherSearchPanel}
    onPerson={({ user: { uid = '', name = '' } = {} }) =>
      navigation.navigate('ClassTeacherSearchResult', { TeacherID: uid, teacherName: name })
    }
  />
);

const TeacherSearchPanel = ({ viewCallback }: { viewCallback: (teacher?: TeacherItem) => void }) => (
  <PersonSearchPanel<TeacherItem>
    placeholder="搜索教师全部排课..."
    load={(realname, pageIndex) => call(teacherListQuery({ ...anybody, realname, pageIndex }), 'err')}
    keyOf={({ user }) => user?.uid}
    viewCallback={viewCallback}
  >
    {(item) => <Teacher {...item} />}
  </PersonSearchPanel>
);

/**
 * There is no third look for an unknown value: whatever doesn't match 1 is drawn as 离职, or with
 * the second gender picture.
 */
const Teacher = ({ user = {}, teacher }: TeacherItem) => (
  <>
    <Avatar name={user.realname} picture={user.icon} color={tone.person} />
    <View style={styles.words}>
      <View style={styles.line}>
        <Text style={styles.name} numberOfLines={1}>
          {user.realname}
        </Text>
        <Picture name={sameValue(user.gender, 1) ? 'sex.ico1' : 'sex.ico2'} size={16} />
      </View>
      {!!user.mobile && <Text style={styles.mobile}>{user.mobile}</Text>}
    </View>
    <View>{sameValue(teacher?.Status, 1) ? <StatusTag text="在职" /> : <StatusTag text="离职" look="danger" />}</View>
  </>
);

const styles = StyleSheet.create({
  words: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { flexShrink: 1, fontSize: 16, color: QKColors.default_color },
  mobile: { fontSize: 14, color: tone.placeholder },
});
