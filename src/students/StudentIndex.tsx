import { useState } from 'react';
import { anytime, Page, QKButton } from '@/common/controls';
import { Overlay } from '@/common/dialog';
import { FilteredList, useFilteredList } from '@/common/filter';
import { FieldGroup, FormField } from '@/common/form';
import { BarButton, ScreenBar } from '@/common/header';
import type { ScreenProps } from '@/common/navigation';
import { StudentRow } from '@/common/people';
import type { StoredStudent } from '@/common/students';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { searchStudentInfo } from './operations';
import { StudentsMenu } from './StudentsMenu';
import { titleIn, useEntries } from './studentData';

interface Found {
  studentInfo: NonNullable<StoredStudent['student']>;
}

/** The students of the school, to manage them or to choose one for a payment. */
export function StudentIndex({ navigation, params }: ScreenProps<'studentIndex'>) {
  const toPay = !!params?.isFromPayIndexBySearch;
  const Grade = useEntries('Grade');
  const [searching, setSearching] = useState(toPay);
  const students = useFilteredList<Found, { searchKey?: string }>({
    first: {},
    load: ({ searchKey }) => call(searchStudentInfo(searchKey), QKI18n.get('loginFailed')),
    pageSize: Number.POSITIVE_INFINITY,
    keyOf: ({ studentInfo }) => studentInfo?.StudentID,
  });

  const backToPayments = () => {
    params?.viewCallback?.({ is_changed: true });
    navigation.goBack();
  };
  const open = ({ studentInfo }: Found) => {
    const student = { ...studentInfo, ContactTelephone: studentInfo?.MobilePhone };
    if (!toPay) {
      return navigation.navigate('studentDetail', {
        currentDataModel: { student },
        Grade,
        viewCallback: students.reload,
      });
    }
    const currentDataModel = { StudentInfo: student };
    navigation.navigate('studentSignupPay', { currentDataModel, viewCallback: backToPayments, isFromSearch: true });
  };
  const endSearch = (leave: () => void) => () => {
    setSearching(false);
    if (toPay) leave();
  };

  return (
    <>
      <FilteredList
        list={students}
        wideRows
        title={toPay ? '搜索结果' : '学员管理'}
        right={!toPay && <StudentsMenu waits onAdded={students.reload} onSearch={() => setSearching(true)} />}
        onClear={students.search.searchKey === undefined ? undefined : students.clear}
        emptyTips="还没有添加学员哦~"
      >
        {(found) => {
          const { RealName, GradeName, Grade: code, MobilePhone } = found.studentInfo ?? {};
          const grade = GradeName || titleIn(Grade, code);
          const show = () => open(found);
          return (
            <StudentRow
              name={RealName}
              grade={grade}
              mobile={MobilePhone}
              // The page of a student loads the record itself.
              onPress={toPay ? show : anytime(show)}
            />
          );
        }}
      </FilteredList>
      {searching && (
        <StudentSearchForm
          search={(searchKey) => {
            setSearching(false);
            students.startSearch({ searchKey });
          }}
          onCancel={endSearch(() => navigation.goBack())}
          onBackKey={endSearch(backToPayments)}
        />
      )}
    </>
  );
}

interface SearchProps {
  search: (searchKey: string) => void;
  onCancel: () => void;
  onBackKey: () => void;
}

function StudentSearchForm({ search, onCancel, onBackKey }: SearchProps) {
  const [key, setKey] = useState('');
  return (
    <Overlay from="full" label="学生搜索" onClose={onBackKey}>
      <Page
        scroll
        bar={<ScreenBar title="学生搜索" left={<BarButton title={QKI18n.get('Cancel')} onPress={onCancel} />} />}
      >
        <FieldGroup>
          <FormField
            isPerson
            textTitle="姓名/ 手机号"
            placeholderText="请输入姓名或手机号"
            maxLength={20}
            value={key}
            onChangeText={setKey}
            onSearch={() => search(key)}
          />
        </FieldGroup>
        <QKButton caption="搜索" onPress={() => search(key)} />
      </Page>
    </Overlay>
  );
}
