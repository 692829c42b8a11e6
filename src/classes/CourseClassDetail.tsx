/*
 * Shows one class with its members and leads to the screens that add, move or open them. The class
 * is held in state and combined with the list's current row and the marks of members moved up,
 * which gives the version on display. Screens opened from here report back through callbacks; each
 * change is applied to the latest version, kept in a ref, and passed on to the list. Changes whose
 * extent isn't known here, such as a save with a lost response, make the list reload and close
 * this screen.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Switch, Text, View } from 'react-native';
import { ClassScheduleForm } from '@/common/classes';
import { Card, Page, QKButton } from '@/common/controls';
import { actionSheet, toastShort } from '@/common/dialog';
import { useDictionaries } from '@/common/form';
import { BarButton } from '@/common/header';
import { useSingleFlight } from '@/common/hooks';
import { type FollowedRows, useFollowedRow } from '@/common/list';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { PeopleGrid } from '@/common/people';
import { type SchoolOptions, useGivenOptions } from '@/common/school';
import { QKColors, space, tone } from '@/common/theme';
import { ChangeClassScanSwitch, isOfCurrentTerm, type TeachClassInfo } from '@/core/actions/teachClass';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';
import type { ClassReport } from './CourseClassEdit';
import { ClassFacts, ClassHours, ClassStamp } from './TeachClassCard';
import { type ClassMember, type MemberReport, withMember, withMovedUp } from './teachClass';

export interface CourseClassDetailParams extends Partial<SchoolOptions> {
  /**
   * The class as it was when the screen opened. It is used as the starting state, and later
   * versions come from the followed list or from changes made here.
   */
  currentDataModel: TeachClassInfo;
  /** The list that the class is a row of. */
  list?: FollowedRows<TeachClassInfo>;
  /** Called when the list must be reloaded. */
  viewCallback?: (report: ClassReport) => void;
  /** Called with the class after each change made here, so that the list shows it without reloading. */
  onClassChange?: (changed: TeachClassInfo) => void;
}

/**
 * A class with its members, and the buttons to add some. It loads nothing: the list that opened it passes the class.
 */
export function CourseClassDetail({ navigation, params }: ScreenProps<'courseClassDetail'>) {
  const { viewCallback, onClassChange }: CourseClassDetailParams = params;
  const { all_room_list, all_teacher_list } = useGivenOptions(params);
  const [opened, setOpened] = useState<TeachClassInfo>(params.currentDataModel);
  // Prefers the row that the list currently holds, so a reload of the list shows up here too.
  const [row] = useFollowedRow(opened, params.list);
  /** The server doesn't tell who was moved up, so a reloaded class lacks the marks. */
  const [movedUp, setMovedUp] = useState<string[]>([]);
  // The marks are put on again at every render, since the row may just have been replaced by one
  // without them.
  const info = withMovedUp(row, movedUp);
  const [scheduling, setScheduling] = useState(false);
  const { Grade } = useDictionaries('Grade');
  const { teach_class, class_name, school_name, CourseLevelName } = info;
  const members: ClassMember[] = info.member_list ?? [];
  // Decides what the page offers: a class of the current term can take in students and has the
  // scan switch, while another one can only move its members up.
  const isCurrent = isOfCurrentTerm(info);

  // Screens opened from here report changes later, which must apply to the latest class and not to an earlier render's.
  const latest = useRef(info);
  // Brings the ref up to date with every render, including changes that came from the list.
  latest.current = info;
  // The one way to change the class from here. The ref is written at once so that a second change
  // arriving before the next render builds on the first instead of undoing it.
  const change = (changed: TeachClassInfo) => {
    latest.current = changed;
    setOpened(changed);
    onClassChange?.(changed);
  };
  // Reads the ref when the report arrives, which may be long after the render in which this
  // function was handed over.
  const onMemberCallback = (report: MemberReport) => change(withMember(latest.current, report));
  /** The edit may have changed anything about the class, so the list is reloaded. */
  const backToList = (report: ClassReport = { is_changed: true }) => {
    // Reports before leaving. Called without an argument, as the opened screens do when they are
    // unsure, it still asks for a reload.
    viewCallback?.(report);
    navigation.goBack();
  };

  // Only the first lessons are scheduled here; more are added in the list of scheduled lessons.
  const firstLessons = () => <BarButton title="排课" onPress={() => setScheduling(true)} />;
  // Without the right to edit the class there is no button for scheduling.
  useHeader({ headerRight: info.is_class_edit ? firstLessons : undefined });

  // Runs one switch request at a time, so quick taps can't send contradictory values side by side.
  const [switchScanning] = useSingleFlight(async (on: boolean) => {
    const isOn = on ? 1 : 0;
    const { ok, message } = await call(ChangeClassScanSwitch({ classId: info.id, isOn }), 'err');
    // The switch shows the stored value, so after a failure it stays where it was and only the
    // message appears. The latest class is read after the wait because a member may have been
    // added meanwhile.
    if (ok) change({ ...latest.current, IsToScanning: isOn });
    else toastShort(`出错:${message}`);
  });

  const showCode = () =>
    navigation.navigate('studentJoinClass', {
      qr_code: info.qr_code_simple,
      qr_leteral: [school_name, CourseLevelName, class_name].join('\n '),
    });
  // The title also selects how the form starts, with empty fields or with the search.
  const addMember = (navTitle: string) =>
    navigation.navigate('classMemberAdd', {
      class_id: String(teach_class.ID),
      onMemberCallback,
      navTitle,
      unsure: backToList,
    });
  // Hands over the members with their marks, so those already moved up can't be chosen again.
  const upgrade = () =>
    navigation.navigate('courseMoreStudent', {
      member_list: members,
      unsure: backToList,
      class_id: String(teach_class.ID),
      // Three steps are needed: the ids are remembered for later reloads, the marks appear at
      // once, and the list is told to load again. The new ids are added to the earlier ones
      // because members can be moved in several rounds.
      callback: (moved) => {
        setMovedUp((before) => [...before, ...moved]);
        change(withMovedUp(latest.current, moved));
        viewCallback?.({ is_changed: true });
      },
    });

  // Offers the ways to bring students in and runs the one chosen.
  const bringIn = async () => {
    const ways: [string, () => void][] = [
      ['家长扫码进班', showCode],
      ['新生进班', () => addMember('新生进班')],
      ['老生进班', () => addMember('老生进班')],
    ];
    // With no members there is nobody to move up.
    if (members.length) ways.push(['快速升班', upgrade]);
    const options = [...ways.map(([title]) => QKI18n.get(title)), QKI18n.get('Cancel')];
    // The position of the choice selects the action. Cancel comes after the last way, so with four
    // ways it has index 4, finds no entry and does nothing.
    ways[await actionSheet({ options })]?.[1]();
  };

  // Opens a member's archive. A member without archive data gets a minimal one made of the student
  // id and the name. The member id and the callback go along so that a change made there can be
  // applied to this class.
  const openArchive = ({ member }: { member: ClassMember }) =>
    navigation.navigate('studentArchiveDetail', {
      currentDataModel: member.archiveInfo ?? { StudentID: member.student?.StudentID, RealName: member.realname },
      Grade,
      memberId: member.teachclassmemberID,
      onMemberCallback,
      unsure: backToList,
      classInfo: info,
    });

  // A class of the current term offers all the ways in; for any other, the button goes straight to
  // moving up. The foot of the page leaves it out when such a class has no members.
  const mainButton = (
    <QKButton caption={QKI18n.get(isCurrent ? '学员进班' : '快速升班')} onPress={isCurrent ? bringIn : upgrade} />
  );
  return (
    <Page scroll foot={(isCurrent || members.length > 0) && mainButton}>
      <Card>
        <Text style={styles.name}>{class_name}</Text>
        <View style={styles.line} />
        <View>
          <ClassFacts info={info} />
          <ClassStamp info={info} />
        </View>
        {!!info.isHasClassHour && <ClassHours info={info} />}
      </Card>
      <Card>
        <View style={styles.row}>
          <Text style={styles.count}>
            班级成员：
            <Text style={styles.number}>{info.actualClassMemberNum ?? 0}</Text>
            {`/${teach_class.MaxStudents ?? '-'}人`}
          </Text>
          {isCurrent && (
            <View style={styles.scan}>
              <Text style={styles.scanText}>家长扫码进班</Text>
              <Switch
                aria-label="家长扫码进班"
                value={sameValue(info.IsToScanning, 1)}
                trackColor={{ true: tone.brand, false: QKColors.disableButton }}
                thumbColor={QKColors.whiteBackground}
                {...({ activeThumbColor: QKColors.whiteBackground } as object)}
                onValueChange={switchScanning}
              />
            </View>
          )}
        </View>
        <Text style={styles.hint}>{`· 学员课时数为本课程剩余课时数`}</Text>
        {members.length === 0 && <Text style={styles.nobody}>暂无学员</Text>}
        <PeopleGrid
          people={members.map((member) => ({
            key: member.teachclassmemberID,
            name: member.realname,
            picture: member.icon,
            badge: member.StudentSurCourseNum == null ? undefined : `${member.StudentSurCourseNum}课时`,
            member,
          }))}
          onPress={openArchive}
        />
      </Card>
      {scheduling && (
        <ClassScheduleForm
          editMode="Create"
          currentDataModel={info}
          all_class_list={[{ value: info.class_id, label: class_name, info }]}
          all_room_list={all_room_list}
          all_teacher_list={all_teacher_list}
          viewCallback={(report) => {
            // The form is closed in either case, but only a report means that something was saved;
            // then the list reloads and this screen closes.
            setScheduling(false);
            if (report) backToList(report);
          }}
        />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  name: { fontSize: 17, lineHeight: 24, fontWeight: '600', color: QKColors.default_color },
  line: { height: StyleSheet.hairlineWidth, backgroundColor: QKColors.splitlineColor },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: space.s },
  count: { fontSize: 15, lineHeight: 28, color: QKColors.default_color },
  number: { color: tone.brand, fontWeight: '600' },
  scan: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  scanText: { fontSize: 14, color: QKColors.default },
  nobody: { paddingVertical: space.xl, fontSize: 14, color: tone.placeholder, textAlign: 'center' },
  hint: { fontSize: 12, lineHeight: 18, color: tone.placeholder },
});
