/*
 * Shows conversations page by page, with a filter, and opens the same form for a new record and
 * for an existing one. The filter's values pass through `searchOf` into the request. The form gets
 * two links back to this list: `callback`, which reloads it after a change, and
 * `records.followed`, through which an opened record can keep up with the reloaded rows.
 */
import { View } from 'react-native';
import { anytime, Card, FactLine } from '@/common/controls';
import { type FilterCondition, FilteredList, useFilteredList } from '@/common/filter';
import { BarButton } from '@/common/header';
import type { ScreenProps } from '@/common/navigation';
import { communicationList } from '@/core/actions/people';
import { call } from '@/core/operation';

/** A conversation with a student's family. */
interface StudentCommunication {
  RecordID: string;
  /**
   * A plain id here, whereas the form's student field holds a label and a value; `open` joins the
   * two.
   */
  StudentID: string;
  StudentName?: string;
  TelePhone?: string;
  /** The teacher who had the conversation. */
  Teacher?: string;
  /**
   * Used as the card's title, and handed to the form as its `RecordDate`.
   */
  RecordDateStr?: string;
  /** The parent they spoke with. */
  Fmather?: string;
  InfoContent?: string;
  /** Pictures as JSON. */
  CommonImg?: string;
  /** 1: the user may edit and delete it. */
  IsEditor?: number;
}

/** The request body: the filter's values, and those that the server searches by under the names it expects. */
const searchOf = (report: FilterCondition) => ({
  ...report,
  Teacher: report.TeacherName,
  StudentName: report.realname,
  Telephone: report.mobile,
  Famer: report.FilterName,
  InfoContent: report.FilterContent,
  StartDate: report.BeginDate,
});

export function StudentCommunicationRecord({ navigation }: ScreenProps<'studentCommunicationRecord'>) {
  const records = useFilteredList<StudentCommunication, object>({
    first: {},
    // The page fields come after the spread, so a value of the same name in the search can't
    // replace them.
    load: (search, pageIndex) => call(communicationList({ ...search, pageIndex, pageSize: 15 }), '调用失败'),
    keyOf: ({ RecordID }) => RecordID,
  });
  // Without `true` nothing is fetched, and the pages loaded so far stay as they are.
  const callback = (changed?: boolean) => void (changed && records.reload());
  const add = () => navigation.navigate('NewStudentCommunication', { mode: 'new', callback, data: {} });
  // Gives the row the form's shape: id '7' and name 'Li' become `{ label: 'Li', value: '7' }`. The
  // form tells prepared rows by this object and leaves them alone; a row with a plain id is
  // converted there, so both places must agree on the shape.
  const open = (record: StudentCommunication) => {
    const StudentID = { label: record.StudentName, value: record.StudentID };
    const data = { ...record, StudentID, RecordDate: record.RecordDateStr };
    navigation.navigate('NewStudentCommunication', { mode: 'view', callback, data, list: records.followed });
  };
  return (
    <FilteredList
      list={records}
      title="家校沟通记录"
      right={<BarButton title="新增" icon="icons.add" onPress={add} />}
      filter={{
        is_realname: true,
        is_teacher_name: true,
        TeacherName: '沟通人姓名',
        is_time: '沟通时间',
        noTagTime: true,
        is_mobile: true,
        is_filter_name: '家长姓名',
        isPerson: { FilterName: true },
        is_filter_content: '沟通内容',
      }}
      searchOf={searchOf}
      emptyTips="没有搜索到符合条件的数据"
      refreshableTitleRefreshEnd="数据已更新"
    >
      {(record) => (
        <Card inList title={record.RecordDateStr ?? ''} onPress={anytime(() => open(record))}>
          <View>
            <FactLine label="沟通人：" value={record.Teacher} />
            <FactLine label="学生：" value={`${record.StudentName ?? ''}\u3000${record.TelePhone ?? ''}`} />
            <FactLine label="" value={record.InfoContent} lines={1} />
          </View>
        </Card>
      )}
    </FilteredList>
  );
}
