import { useState } from 'react';
import { toastShort } from '@/common/dialog';
import { BarMenu } from '@/common/header';
import { useLoaded } from '@/common/hooks';
import { useNavigation } from '@/common/navigation';
import { StudentForm } from '@/common/students';
import { schoolListQuery } from '@/core/actions/organisation';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { SchoolPicker, schoolGroups } from './SchoolPicker';

const askSchools = () => call(schoolListQuery({ pageIndex: 1, pageSize: 999, Type: 0 }), QKI18n.get('loginFailed'));

interface Props {
  onAdded: () => void;
  onSearch: () => void;
  /** Adding and searching wait until the request for the schools has finished. */
  waits?: boolean;
}

/** The menu of both student lists, with the two ways to add a student to a school. */
export function StudentsMenu({ onAdded, onSearch, waits }: Props) {
  const navigation = useNavigation();
  const schools = useLoaded(askSchools);
  const [open, setOpen] = useState<'form' | 'schools'>();
  const close = () => setOpen(undefined);
  const chooseSchool = () => {
    if (schools.failed) schools.reload();
    setOpen('schools');
  };
  const whenReady = (go: () => void) => (waits && schools.loading ? () => toastShort('请稍等...') : go);
  return (
    <>
      <BarMenu
        items={[
          { title: '新增学员', icon: 'icons.manage_add', onPress: whenReady(() => setOpen('form')) },
          { title: '自主加入', icon: 'icons.manage_QR_code', onPress: chooseSchool },
          { title: '搜索', icon: 'icons.manage_search', onPress: whenReady(onSearch) },
        ]}
      />
      {open === 'form' && (
        <StudentForm
          editMode="Create"
          viewCallback={(report) => {
            close();
            if (report) onAdded();
          }}
        />
      )}
      {open === 'schools' && (
        <SchoolPicker
          currLevels={schoolGroups(schools.rows)}
          viewCallback={(schoolID) => {
            close();
            if (schoolID) navigation.navigate('studentJoinUs', { schoolID });
          }}
        />
      )}
    </>
  );
}
