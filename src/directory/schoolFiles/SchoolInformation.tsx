import { View } from 'react-native';
import { Card, FactLine, StatusTag } from '@/common/controls';
import { FilterButton, type FilterCondition, FilteredList, useFilteredList } from '@/common/filter';
import { awaitedList } from '@/common/form';
import { useLoaded } from '@/common/hooks';
import type { ScreenProps } from '@/common/navigation';
import { call, callConfirmed } from '@/core/operation';
import type { Course } from '@/core/store/course';
import { labelOfCode, schoolRunStatus } from '@/core/utils/codes';
import { allCourses, schoolList } from './operations';
import { PhoneLine } from './PhoneLine';
import { levels, listEnd, principalsOf, type SchoolEntry } from './school';

const listedLevels = levels.slice(0, 4);
const always = { pageSize: 15, selected_schools: [], IsVerified: 2 };
const first = { RegionPath: '', OrganizationName: '', MasterRealName: '', MasterMobile: '', Level: '', Status: '-1' };

const searchOf = (report: FilterCondition) => ({
  RegionPath: report.RegionPath,
  OrganizationName: report.OrganizationName,
  MasterRealName: report.MasterRealName,
  MasterMobile: report.MasterMobile,
  CourseName: report.CourseName ?? [],
  Level: report.Level || undefined,
  Status: labelOfCode(schoolRunStatus, report.Status) ? report.Status : -1,
});

/** The member schools; a press opens the school's file. */
export function SchoolInformation({ navigation }: ScreenProps<'SchoolInformation'>) {
  const courses = useLoaded(() => call(allCourses()));
  const schools = useFilteredList<SchoolEntry, object>({
    first,
    load: (search, pageIndex) => callConfirmed(schoolList({ ...always, ...search, pageIndex })),
    keyOf: ({ org }) => org?.OrganizationID,
    readOnly: true,
  });
  const allCourseList: Course[] =
    courses.reply?.data?.all_course_list ?? awaitedList(courses.failed ? courses.reload : undefined);
  return (
    <FilteredList
      list={schools}
      filterButton={false}
      right={
        <FilterButton
          title="搜索"
          icon="icons.search"
          marked={schools.isFiltered}
          onPress={() => schools.showFilter()}
        />
      }
      filter={{
        isFilterOrg: true,
        courseList: allCourseList.map((course) => ({ label: course.courseName, value: course.courseSpecialty })),
        levels: listedLevels,
        schoolStatusList: schoolRunStatus,
      }}
      searchOf={searchOf}
      allLoadedText={listEnd}
    >
      {(entry) => {
        const level = labelOfCode(listedLevels, entry.org?.Level);
        const principals = principalsOf(entry);
        return (
          <Card
            inList
            holdsButtons
            title={entry.org?.OrganizationName ?? ''}
            right={!!level && <StatusTag text={level} look="brand" />}
            onPress={() => navigation.navigate('SchoolInformationDetail', { data: entry })}
          >
            {(principals.length > 0 ? principals : [{}]).map(({ realName, telphone }) => (
              <View key={`${realName} ${telphone}`}>
                <FactLine label="校长：" value={realName || '暂无'} />
                <PhoneLine phone={telphone} />
              </View>
            ))}
          </Card>
        );
      }}
    </FilteredList>
  );
}
