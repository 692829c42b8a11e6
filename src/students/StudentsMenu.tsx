import { useState } from 'react';
import { toastShort } from '@/common/dialog';
import { BarMenu } from '@/common/header';
import { useLoaded } from '@/common/hooks';
import { useNavigation } from '@/common/navigation';
import { LevelChooser } from '@/common/school';
import { StudentForm } from '@/common/students';
import { schoolListQuery } from '@/core/actions/organisation';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';

interface SchoolRow {
  school?: { SchoolID: string; SchoolName: string; Type?: number; Status?: number };
}

/** The schools that are in use, campuses apart from kindergartens. */
function schoolGroups(rows: SchoolRow[]) {
  const active = rows.flatMap(({ school }) => (school && sameValue(school.Status, 1) ? [school] : []));
  const group = (label: string, campuses: boolean) => ({
    label,
    children: active
      .filter(({ Type }) => sameValue(Type, 1) === campuses)
      .map(({ SchoolID, SchoolName }) => ({ value: SchoolID, label: SchoolName })),
  });
  return [group('校区', true), group('幼儿园', false)];
}

const askSchools = () => call(schoolListQuery({ pageIndex: 1, pageSize: 999, Type: 0 }), QKI18n.get('loginFailed'));

interface Props {
  onAdded: () => void;
  onSearch: () => void;
  /** Adding and searching begin only once the server has answered about the schools. */
  waits?: boolean;
}

/** The menu of both student lists, with the two ways in which a student comes to a school. */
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
        <LevelChooser
          title="选择校区/幼儿园"
          groups={schoolGroups(schools.reply?.rows ?? [])}
          counts={false}
          onCancel={close}
          onPick={(_kind, school: { value: string }) => {
            close();
            navigation.navigate('studentJoinUs', { schoolID: school.value });
          }}
        />
      )}
    </>
  );
}
