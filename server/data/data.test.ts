/** @jest-environment node */
import type { Wire } from '@/core/types';
import { accounts } from '../accounts';
import { NO_ID } from '../kit';
import type { Table } from '../kit/table';
import { attendance, classes, classMembers, lessons } from './classes';
import { authorisations, timeSlots } from './courses';
import { departments } from './departments';
import { messages } from './messages';
import { notices } from './notices';
import { organisations } from './organisations';
import { payments } from './payments';
import { users } from './people';
import { roles } from './roles';
import { classRooms, schools } from './schools';
import { students } from './students';
import { terms } from './terms';

/** Which field of which records names a record of which table. */
const references: [Table<Wire>, string, Table<Wire>][] = [
  [departments, 'organization_id', organisations],
  [departments, 'ParentID', departments],
  [users, 'organization_id', organisations],
  [users, 'department_id', departments],
  [users, 'campusID', schools],
  [roles, 'userIDs', users],
  [schools, 'organization_id', organisations],
  [schools, 'ManageSchoolID', schools],
  [classRooms, 'SchoolID', schools],
  [terms, 'organization_id', organisations],
  [authorisations, 'organization_id', organisations],
  [timeSlots, 'organization_id', organisations],
  [students, 'StudentID', users],
  [classes, 'QuarterID', terms],
  [classes, 'SchoolID', schools],
  [classes, 'TeacherID', users],
  [classes, 'TeachClassRoomID', classRooms],
  [classMembers, 'TeachClassID', classes],
  [classMembers, 'StudentID', students],
  [lessons, 'TeachClassID', classes],
  [lessons, 'TeacherID', users],
  [attendance, 'TeachScheduleID', lessons],
  [attendance, 'StudentID', students],
  [payments, 'StudentID', students],
  [payments, 'TeachClassID', classes],
  [payments, 'ReceiverID', users],
  [notices, 'CreatedUserID', users],
  [messages, 'uid', users],
];

test('every reference of the demo data resolves, and every id is there once', () => {
  const broken = references.flatMap(([from, field, to]) =>
    from.rows
      .flatMap((row) => row[field])
      .filter((id) => id && id !== NO_ID && !to.get(id))
      .map((id) => `${field} ${id}`),
  );
  expect(broken).toEqual([]);
  for (const { rows, key } of new Set(references.map(([from]) => from))) {
    expect(new Set(rows.map((row) => row[key])).size).toBe(rows.length);
  }
  const unknown = accounts.filter(({ account }) => !users.rows.some((user) => user.loginname === account));
  expect(unknown).toEqual([]);
});
