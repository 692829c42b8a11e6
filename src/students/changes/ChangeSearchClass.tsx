/*
 * Lists classes and returns the pressed one to the caller as a label and value. isShowSearch picks
 * the source: the server's paged classes for a student, or the data_list that the caller passed. A
 * name search runs through the userLogSearch screen, whose callback restarts the list with the
 * entered name.
 */
import { useState } from 'react';
import { FilteredList, useFilteredList } from '@/common/filter';
import { BarButton } from '@/common/header';
import type { ScreenProps } from '@/common/navigation';
import { ClassCard } from '@/common/school';
import { StudentChangeClassList } from '@/core/actions/people';
import type { StudentApplyClass } from '@/core/actions/userApi';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';

/** Chooses one of the student's own classes, or one of the classes that the server offers. */
export function ChangeSearchClass({ navigation, params }: ScreenProps<'changeSearchClass'>) {
  const { isShowSearch, studentId, data_list = [], callback } = params;
  const classes = useFilteredList<StudentApplyClass, { TeachClassName?: string }>({
    first: { TeachClassName: '' },
    // The passed list ignores pageIndex, so a request for page 2 would return the same rows again.
    // Its infinite page size declares that everything fits on one page.
    load: (search, pageIndex) =>
      isShowSearch
        ? StudentChangeClassList({ pageIndex, pageSize: 15, ...search, studentId })
        : Promise.resolve(data_list),
    pageSize: isShowSearch ? 15 : Number.POSITIVE_INFINITY,
    keyOf: ({ class_id }) => class_id,
    readOnly: true,
  });
  // Remembers that a name was searched for, which decides whether the list offers to clear it.
  const [searched, setSearched] = useState(false);
  const clear = () => {
    setSearched(false);
    classes.clear({});
  };
  const search = () =>
    navigation.navigate('userLogSearch', {
      defaultText: '搜索班级名称',
      callback: (TeachClassName) => {
        if (TeachClassName) setSearched(true);
        classes.startSearch({ TeachClassName });
      },
    });
  return (
    <FilteredList
      list={classes}
      right={isShowSearch && <BarButton title={QKI18n.get('Search')} icon="icons.search" onPress={search} />}
      onClear={searched ? clear : undefined}
    >
      {(info) => (
        <ClassCard
          info={info}
          course={info.course_name}
          stopped={!sameValue(info.teach_class?.Status, 1)}
          stamp
          noTime="暂无时间"
          noTeacher="暂无"
          onPress={() => {
            // The caller gets the choice before this screen closes. It may refuse it, as
            // ChangeClass does for the same class, and the screen closes all the same.
            callback({ label: info.class_name, value: info.class_id });
            navigation.goBack();
          }}
        />
      )}
    </FilteredList>
  );
}
