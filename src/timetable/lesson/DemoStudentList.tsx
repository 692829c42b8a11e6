/*
 * Splits the students from the navigation parameter into two cards by status and shows each as an
 * avatar with a name, four to a line. It loads nothing itself, and without a list both cards
 * appear with just their titles.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, Card, Page } from '@/common/controls';
import { LoadedFooter } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { QKColors, space, tone } from '@/common/theme';
import { sameValue } from '@/core/utils/values';
import { PRESENT, UNMARKED } from './lesson';

/**
 * Absence is status 0 here, the value that the roll call uses for a student not yet marked, and
 * not its ABSENT, 3. The order is that of the cards on the screen.
 */
const sections = [
  { title: '缺勤学生', status: UNMARKED },
  { title: '出勤学生', status: PRESENT },
];

/** Who attended an online lesson, and who didn't. */
export const DemoStudentList = ({ params: { stu_list = [] } }: ScreenProps<'DemoStudentList'>) => (
  <Page scroll>
    {sections.map(({ title, status }) => {
      // With statuses 0, 2 and 2, the first card gets one student and the second gets two.
      const students = stu_list.filter((student) => sameValue(student.status, status));
      return (
        <Card key={title} title={title}>
          {students.length > 0 && (
            <View style={styles.grid}>
              {students.map(({ thumb, student_info }, index) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
                <View key={index} style={styles.student}>
                  <Avatar name={student_info?.realname} picture={thumb} size={54} color={tone.person} />
                  <Text style={styles.name} numberOfLines={1}>
                    {student_info?.realname}
                  </Text>
                </View>
              ))}
            </View>
          )}
        </Card>
      );
    })}
    <LoadedFooter text="我是有底线的" />
  </Page>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space.m },
  student: { width: '25%', alignItems: 'center', gap: space.xs },
  name: { maxWidth: '100%', fontSize: 13, color: QKColors.default },
});
