/*
 * Shows a member school from the entry that came with the navigation, and loads nothing but its
 * joined courses. These feed two places: the grouped badges in the top card and the table of
 * JoinedCourses below it. The menu in the store decides which section buttons appear, and a press
 * on one opens its screen with the school's id. A failed load affects the course part alone.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Card, FactLine, Page, StatusTag, Tap } from '@/common/controls';
import { useLoaded } from '@/common/hooks';
import { FailedFooter } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { share } from '@/common/share';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { env } from '@/core/config';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { courseRunStatus, labelOfCode } from '@/core/utils/codes';
import { showDate } from '@/core/utils/dates';
import { courseBadges } from '../addressBooks/courseBadges';
import { joinedCourses } from './operations';
import { PhoneLine } from './PhoneLine';
import { levels, locationOf, principalsOf } from './school';

/** The sections of the file. The user sees those that their menu contains by name. */
const viewItems = [
  ['沟通记录', 'schoolFile.talks', 'CommunicationRecords'],
  ['学校资质', 'schoolFile.qualifications', 'Certification'],
  ['重要信息', 'schoolFile.important', 'ImportInformation'],
  ['通讯录', 'schoolFile.contacts', 'Contacts'],
  ['上下级', 'schoolFile.relations', 'Relation'],
  ['家庭情况', 'schoolFile.family', 'FamilyInformation'],
  ['违规记录', 'schoolFile.violations', 'IllegalRecords'],
  ['获奖情况', 'schoolFile.awards', 'Awards'],
  ['任职情况', 'schoolFile.offices', 'TakeOffice'],
] as const;

/**
 * `CourseLevel` and `CourseState` hold codes, which are translated with `levels` and
 * `courseRunStatus` for display. A missing name gives a cell without text.
 */
interface JoinedCourse {
  course?: { CourseName?: string };
  CourseLevel?: string;
  CourseState?: string;
  MasterName?: string;
  JoiningTime?: string;
}

/** The first page of a member school's file. */
export function SchoolInformationDetail({ navigation, params: { data } }: ScreenProps<'SchoolInformationDetail'>) {
  const { org } = data;
  const orgId = org.OrganizationID;
  // An entry carries either a list of principals or a single `master`; both become one list here.
  // Its first element is the one that `open` passes on.
  const principals = principalsOf(data);
  const joined = useLoaded(() => call(joinedCourses(orgId)));
  const courses: JoinedCourse[] = joined.rows;
  // Undefined if no menu item has the key 'Schema' or if that item has no children. `funItems` is
  // then empty, and the whole card of sections is left out.
  const granted = useSelector((state: RootState) => state.menu.items.find(({ key }) => key === 'Schema')?.child);
  const funItems = granted?.map(({ name }) => name) ?? [];
  // The order is that of `viewItems`, not that of the menu. The match is on the exact Chinese
  // label, so a label changed on one side alone makes its section disappear.
  const parts = viewItems.filter(([label]) => funItems.includes(label));
  const level = labelOfCode(levels, org.Level);

  // The title is the school's place, such as "浙江省,杭州市", not its name. The page address is a
  // relative path with the school's id.
  const shareSchool = () =>
    share({
      type: '',
      title: locationOf(org),
      description: '查看该盟校加盟人、加盟课程信息',
      imageUrl: env.schoolSharePicture,
      webpageUrl: `share/shareMaster?organizationID=${orgId}`,
    });
  // Only the talks need the first principal, because a new talk is saved with that name and phone
  // number. A school without principals passes '' for both, as the route requires texts. The other
  // routes take the id alone.
  const open = (route: (typeof viewItems)[number][2]) => {
    const { realName: masterName = '', telphone: masterPhone = '' } = principals[0] ?? {};
    if (route === 'CommunicationRecords') navigation.navigate(route, { orgId, masterName, masterPhone });
    else navigation.navigate(route, { orgId });
  };

  // While the courses load, neither the footer nor the table is there. `failed` brings a line that
  // loads them again when pressed; a reply brings the table.
  return (
    <Page scroll>
      <Card
        title={org.OrganizationName ?? ''}
        right={
          <Tap aria-label="分享" hitSlop={12} onPress={shareSchool}>
            <Picture name="icons.ico_share" size={22} style={styles.share} />
          </Tap>
        }
      >
        <View style={styles.tags}>
          {!!level && <StatusTag text={level} look="brand" />}
          <Text style={styles.quiet}>{org.OrganizationCode}</Text>
        </View>
        {principals.map(({ realName, telphone, email, FranceAddress }) => (
          <View key={`${realName} ${telphone}`} style={styles.principal}>
            <FactLine label="校长：" value={realName || '暂无'} />
            <PhoneLine phone={telphone} />
            <FactLine label="邮箱：" value={email || '暂无'} />
            <FactLine label="通讯地址：" value={FranceAddress || '暂无'} />
          </View>
        ))}
        {principals.length === 0 && <Text style={styles.quiet}>无校长信息</Text>}
        {courses.length > 0 && (
          <View style={styles.tags}>
            {courseBadges(courses.map(({ course }) => course?.CourseName)).map((badge) => (
              <StatusTag key={badge} text={badge} />
            ))}
          </View>
        )}
      </Card>
      {joined.failed && <FailedFooter text="加盟课程加载失败，点击重新加载" onPress={joined.reload} />}
      {joined.reply && <JoinedCourses courses={courses} />}
      {parts.length > 0 && (
        <Card style={styles.parts}>
          {parts.map(([label, picture, route]) => (
            <Tap key={route} style={styles.part} onPress={() => open(route)}>
              <Picture name={picture} size={44} />
              <Text style={styles.text}>{label}</Text>
            </Tap>
          ))}
        </Card>
      )}
    </Page>
  );
}

/**
 * Rendered only after a reply, so an empty list means that there are no joined courses, not that
 * they are still loading.
 */
function JoinedCourses({ courses }: { courses: JoinedCourse[] }) {
  if (courses.length === 0)
    return (
      <Card>
        <Text style={styles.quiet}>无加盟课程</Text>
      </Card>
    );
  // The table is built column by column, so that each column is as wide as its widest cell. Rows
  // line up only because every cell has the fixed height of `styles.cell`; a cell without text
  // still takes its place.
  const column = (cell: (course: JoinedCourse) => string | undefined, asTag = false) => (
    <View>
      {courses.map((course, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a course can have been joined twice
        <View key={index} style={styles.cell}>
          {asTag ? <StatusTag text={cell(course) ?? ''} /> : <Text style={styles.text}>{cell(course)}</Text>}
        </View>
      ))}
    </View>
  );
  // The number counts entries: a course joined twice counts as 2 and has two rows, though it has
  // one badge above.
  return (
    <Card title={`加盟课程(${courses.length})`}>
      <ScrollView horizontal contentContainerStyle={styles.table}>
        {column(({ course }) => course?.CourseName, true)}
        {column(({ CourseLevel }) => labelOfCode(levels, CourseLevel) ?? '')}
        {column(({ CourseState }) => labelOfCode(courseRunStatus, CourseState) ?? '')}
        {column(({ MasterName }) => MasterName)}
        {column(({ JoiningTime }) => showDate(JoiningTime, true))}
      </ScrollView>
    </Card>
  );
}

/**
 * Three parts of 33.33% fill a row of `parts`. A gap above 0 would leave too little room for the
 * third and wrap it to the next row.
 */
const styles = StyleSheet.create({
  share: { tintColor: tone.brand },
  tags: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.s },
  quiet: { fontSize: 13, color: tone.placeholder },
  principal: { paddingTop: space.m, borderTopWidth: StyleSheet.hairlineWidth, borderColor: QKColors.splitlineColor },
  table: { flexGrow: 1, justifyContent: 'space-between', gap: space.s },
  cell: { height: 32, justifyContent: 'center' },
  text: { fontSize: 13, color: QKColors.default_color },
  parts: { flexDirection: 'row', flexWrap: 'wrap', gap: 0, padding: space.s },
  part: { width: '33.33%', alignItems: 'center', gap: space.s, paddingVertical: space.m },
});
