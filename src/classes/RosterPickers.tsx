/*
 * Two pickers over the same roster page: one signs students up for a class, the other removes
 * members from it. Both turn their data into candidates, keep the ticked keys with useChosen and
 * send them as one joined string through useSave. The first loads its candidates from the server
 * and can search them, while the second works on the member list that it is given.
 */
import { useEffect, useState } from 'react';
import { toast } from '@/common/dialog';
import { SearchBar } from '@/common/header';
import { useLoaded, useSave } from '@/common/hooks';
import { type Candidate, useChosen } from '@/common/people';
import type { TeachClassInfo } from '@/core/actions/teachClass';
import {
  apply_AddStudentApplyByClass,
  apply_DeleteTeachClassMemberList,
  apply_GetStudentList,
} from '@/core/actions/userApi';
import { call } from '@/core/operation';
import type { Wire } from '@/core/types';
import { joinIds } from '@/core/utils/values';
import { RosterPicker } from './RosterPicker';
import type { ClassMember } from './teachClass';

interface Props {
  currentDataModel: TeachClassInfo;
  /** Called after a change, or after a request whose response was lost. */
  viewCallback: () => void;
  /** Called when the page is closed without a change. */
  inviewCallback: () => void;
}

/**
 * Serves as the check before both requests. With nothing ticked it tells the user so and returns
 * false.
 */
function isAnybody(chosen: string[]) {
  if (!chosen.length) toast('请选择学员');
  return chosen.length > 0;
}

/** Adds students to the class, as paid. */
export function ClassStudentAddPicker({ currentDataModel, viewCallback, inviewCallback }: Props) {
  const classID = currentDataModel.teach_class.TeachClassID ?? '';
  const { chosen, toggle, setChosen } = useChosen<string>();
  // An object, so that the same name can be searched again.
  const [search, setSearch] = useState({ realname: '' });
  // The request carries classID together with the fields of search. The effect below watches reply
  // rather than search, which ties the ticks to the list that was loaded.
  const { reply, rows } = useLoaded((words) => call(apply_GetStudentList({ classID, ...words })), search);
  // Only students who are listed are signed up: each search starts a new selection.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the selection belongs to the reply
  useEffect(() => setChosen([]), [reply]);
  // Rows without userInfo are dropped first, because key and name are read from it and the mapping
  // would throw.
  const people: Candidate[] = rows
    .filter(({ userInfo }) => userInfo)
    .map(({ userInfo }: Wire) => ({
      key: userInfo.uid,
      name: userInfo.name,
      detail: userInfo.mobile,
      picture: userInfo.icon ?? null,
    }));

  const { submit: save } = useSave({
    check: () => isAnybody(chosen),
    save: () => apply_AddStudentApplyByClass({ studentIDs: joinIds(chosen), classID, payStatus: 1 }),
    saved: viewCallback,
    unsure: viewCallback,
  });

  return (
    <RosterPicker people={people} chosen={chosen} onToggle={toggle} done="保存" onDone={save} onClose={inviewCallback}>
      <SearchBar
        isPerson
        isfixedTop={false}
        placeholder="搜索"
        onSearch={(realname) => setSearch({ realname })}
        onCancel={() => setSearch({ realname: '' })}
      />
    </RosterPicker>
  );
}

/** Removes members from the class. */
export function ClassStudentDeletePicker({
  studentList,
  viewCallback,
  inviewCallback,
}: Props & { studentList: ClassMember[] }) {
  const { chosen, toggle } = useChosen<string>();
  // The key is the id of the membership, which is what the deletion request takes. The picker
  // above uses the student's uid instead, so the keys of the two can't be exchanged.
  const people = studentList.map(({ teachclassmemberID, realname, mobile, icon }) => ({
    key: teachclassmemberID,
    name: realname,
    detail: mobile,
    picture: icon ?? null,
  }));

  // Names for the confirmation question, in the order of the chosen keys: two ticked members
  // appear as “李沐宸、王梓萱”.
  const names = chosen.map((key) => people.find((person) => person.key === key)?.name).join('、');
  const { submit: remove } = useSave({
    check: () => isAnybody(chosen),
    question: () => ({
      title: 'DeleteConfirmTitle',
      message: `你确认要删除${names}吗？`,
      buttons: ['Cancel', 'OK'],
      destructive: true,
    }),
    isDeletion: true,
    save: () => apply_DeleteTeachClassMemberList({ teachClassMemberIDs: joinIds(chosen) }),
    saved: viewCallback,
    unsure: viewCallback,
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
