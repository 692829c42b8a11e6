import { useCallback, useEffect, useState } from 'react';
import { confirm, send, toast } from '@/common/dialog';
import { SearchBar } from '@/common/header';
import { useLatest, useSingleFlight } from '@/common/hooks';
import { useChosen } from '@/common/people';
import type { TeachClassInfo } from '@/core/actions/teachClass';
import {
  apply_AddStudentApplyByClass,
  apply_DeleteTeachClassMemberList,
  apply_GetStudentList,
} from '@/core/actions/userApi';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { joinIds } from '@/core/utils/values';
import { type Candidate, RosterPicker } from './RosterPicker';
import type { ClassMember } from './teachClass';

interface Props {
  currentDataModel: TeachClassInfo;
  /** After a change. */
  viewCallback: () => void;
  /** Closed without one. */
  inviewCallback: () => void;
}

/** Sends a change of the roster; the picker stays open when it is refused. */
function useChange(viewCallback: () => void) {
  return async (operation: Parameters<typeof call>[0]) => {
    if ((await send(operation)).ok) viewCallback();
  };
}

/** Signs students up to the class as paid. */
export function ClassStudentAddPicker({ currentDataModel, viewCallback, inviewCallback }: Props) {
  const classID = currentDataModel.teach_class.TeachClassID ?? '';
  const [people, setPeople] = useState<Candidate[]>([]);
  const { chosen, toggle } = useChosen<string>();
  const change = useChange(viewCallback);
  const latest = useLatest();

  const search = useCallback(
    async (realname: string) => {
      const found = await latest(call(apply_GetStudentList({ classID, realname })));
      if (!found?.ok) return;
      setPeople(
        found.rows.map(({ userInfo }: Wire) => ({
          key: userInfo.uid,
          name: userInfo.name,
          mobile: userInfo.mobile,
          picture: userInfo.icon,
        })),
      );
    },
    [classID, latest],
  );
  useEffect(() => void search(''), [search]);

  const [save] = useSingleFlight(async () => {
    if (!chosen.length) return toast(QKI18n.get('请选择学员'));
    await change(apply_AddStudentApplyByClass({ studentIDs: joinIds(chosen), classID, payStatus: 1 }));
  });

  return (
    <RosterPicker people={people} chosen={chosen} onToggle={toggle} done="保存" onDone={save} onClose={inviewCallback}>
      <SearchBar isfixedTop={false} placeholder={QKI18n.get('搜索')} onSearch={search} onCancel={() => search('')} />
    </RosterPicker>
  );
}

/** Takes members out of the class. */
export function ClassStudentDeletePicker({
  studentList,
  viewCallback,
  inviewCallback,
}: Props & { studentList: ClassMember[] }) {
  const { chosen, toggle } = useChosen<string>();
  const change = useChange(viewCallback);
  const people = studentList.map(({ teachclassmemberID, realname, mobile, icon }) => ({
    key: teachclassmemberID,
    name: realname,
    mobile,
    picture: icon,
  }));

  const [remove] = useSingleFlight(async () => {
    if (!chosen.length) return toast(QKI18n.get('请选择学员'));
    const names = chosen.map((key) => people.find((person) => person.key === key)?.name).join('、');
    const sure = await confirm({
      title: QKI18n.get('DeleteConfirmTitle'),
      message: `${QKI18n.get('你确认要删除')}${names}${QKI18n.get('吗？')}`,
      destructive: true,
    });
    if (sure) await change(apply_DeleteTeachClassMemberList({ teachClassMemberIDs: joinIds(chosen) }));
  });

  return (
    <RosterPicker
      people={people}
      chosen={chosen}
      onToggle={toggle}
      done="删除"
      onDone={remove}
      onClose={inviewCallback}
    />
  );
}
