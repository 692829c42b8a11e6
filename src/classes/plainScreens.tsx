/*
 * Two pages that only display something: the main facts of a class and the message after students
 * have moved up to another class. Neither loads data, keeps state or leads to another page.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/common/navigation';
import { Facts } from '@/common/record';
import { Picture, QKColors, space, tone } from '@/common/theme';
import type { TeachClassInfo } from '@/core/actions/teachClass';
import { sameValue } from '@/core/utils/values';

/** A class's main data, read-only. */
export const CourseClassDetailOld = ({ params }: ScreenProps<'courseClassDetailOld'>) => {
  // The class comes complete with the navigation parameters, so the page shows it as it was when
  // the page was opened. Size and status are read from teach_class, the names from the fields
  // around it.
  const { teach_class, ...info }: TeachClassInfo = params.currentDataModel;
  const facts = [
    ['班级名称', info.class_name],
    ['学期', info.quarter_name],
    ['校区', info.school_name],
    ['课程', info.CourseLevelName],
    ['招生规模', teach_class.MaxStudents],
    ['状态', sameValue(teach_class.Status, 1) ? '启用' : '停用'],
  ] as const;
  return (
    <ScrollView style={styles.page}>
      <Facts facts={facts} />
    </ScrollView>
  );
};

/**
 * Both styles are needed: page fills the screen and sets the background, result centres the
 * content.
 */
export const CourseResultSuccess = () => (
  <View style={[styles.page, styles.result]}>
    <Picture name="icons.success" size={72} />
    <Text style={styles.title}>升班成功</Text>
    <Text style={styles.message}>您所选择的学员已升班完成</Text>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.whiteBackground },
  result: { alignItems: 'center', paddingTop: 100, gap: space.m },
  title: { fontSize: 20, color: QKColors.default_color },
  message: { fontSize: 14, color: tone.placeholder },
});
