/*
 * Shows one consult, loads its visits and trial lessons separately, and lets the user edit or
 * delete the consult and its visits. The consult on screen comes from `opened` and the row of the
 * list that it follows. Edits return through `onEdited`, which updates this screen and passes the
 * change on to the list. Changes to visits take a longer path: the visits are loaded again, and
 * the new reply is then merged into the consult and handed to `onEdited` as well.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Page, StaleGuard } from '@/common/controls';
import { confirm, send } from '@/common/dialog';
import { type PickerOption, useDictionaries } from '@/common/form';
import { BarMenu, PopMenu, ScreenBar } from '@/common/header';
import { FINISHED, useLoaded, useSingleFlight } from '@/common/hooks';
import { type FollowedRows, LoadedFooter, useFollowedRow } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import {
  RecruitSignupDelete,
  SignupAuditionedList,
  SignupVisitDelete,
  SignupVisitList,
} from '@/core/actions/recruitment';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { labelOfCode } from '@/core/utils/codes';
import { ConsultCard } from './ConsultCard';
import { type RecruitSignup, type SignupVisit, type ViewCallback, withVisits } from './consult';
import { AddRow, AuditionRow, Section, VisitRow } from './detailRows';
import type { ConsultOptions } from './useConsultOptions';

export interface RecruitDetailParams extends Partial<ConsultOptions> {
  /**
   * The consult as it was when the screen was opened; later versions live in the state of the
   * screen.
   */
  currentDataModel: RecruitSignup;
  /** The list that the consult is a row of. */
  list?: FollowedRows<RecruitSignup>;
  viewCallback: ViewCallback;
  purpose_source_list: PickerOption[];
}

/**
 * Subtracted from the position that the visit row reports: a row reporting 400 opens its menu at
 * 296.
 */
const MENU_HEIGHT = 104;
/**
 * Also passed to `send` in shorthand as `{ failed }`, so renaming the constant would change the
 * name of that option.
 */
const failed = '调用失败';
const mayDelete = (message: string) => confirm({ title: QKI18n.get('DeleteConfirmTitle'), message, destructive: true });

/** One consult with its visits and trial lessons. */
export function RecruitDetail({ navigation, params }: ScreenProps<'recruitDetail'>) {
  const { school_list, course_list, purpose_source_list } = params;
  // Replaced by `onEdited` with the record that an edit hands back, since the parameters keep the
  // old one.
  const [opened, setOpened] = useState(params.currentDataModel);
  const [dataModel, state] = useFollowedRow(opened, params.list);
  // Holds the visit together with the position of its menu; the menu is open as long as this is
  // set.
  const [menu, setMenu] = useState<{ curr_visit: SignupVisit; poptop: number }>();
  const { VisitResult } = useDictionaries('VisitResult');
  const id = dataModel.id ?? '';
  const visit_list = useLoaded((signupId) => call(SignupVisitList({ signupId }), failed), id);
  const auditioned_list = useLoaded((signupId) => call(SignupAuditionedList({ signupId }), failed), id);

  // A record is passed on with an empty result on purpose. The edit form reports `is_changed:
  // true` along with the record, which would make the list reload; with `{}` the list only
  // replaces the row with the same id.
  const onEdited: ViewCallback = (result, record) => {
    if (record) setOpened(record);
    params.viewCallback(record ? {} : result, record);
    // After a lost response only the list can load the current consult.
    if (!record && result?.is_changed) navigation.goBack();
  };
  // Updates the row in the list, which would otherwise still show "未跟进" after a visit was added.
  const onVisits = useEffectEvent((rows: SignupVisit[]) => onEdited({}, withVisits(dataModel, rows)));
  // Runs for a new reply only. `onVisits` reads the current consult without being a dependency,
  // because it also replaces that consult, and an effect depending on the consult could keep
  // triggering itself.
  useEffect(() => {
    if (visit_list.reply) onVisits(visit_list.reply.rows);
  }, [visit_list.reply]);
  // Without an argument this opens the form for a new visit. The form gets `reload` as its
  // callback, so the row in the list catches up through the effect above.
  const editVisit = (visitInfo?: SignupVisit) =>
    navigation.navigate('signupVisitEdit', {
      currentDataModel: dataModel,
      course_list,
      VisitResult,
      visitInfo,
      viewCallback: visit_list.reload,
    });

  const [onDeleteVisit] = useSingleFlight(async (visitId: string) => {
    // An empty id ends here, before the user is asked.
    if (!visitId || !(await mayDelete('确定删除此回访吗？'))) return;
    const { ok, unanswered } = await send(SignupVisitDelete({ visitId }), { failed });
    // Only a definite refusal stops here and leaves the menu as it is. Without an answer the visit
    // may be gone, so the menu closes and the visits are loaded again to find out.
    if (!ok && !unanswered) return;
    setMenu(undefined);
    visit_list.reload();
  });
  const [onDeleteSignup] = useSingleFlight(async () => {
    if (!(await mayDelete('确定删除此咨询吗？'))) return;
    const { ok, unanswered } = await send(RecruitSignupDelete({ signupId: id }), { failed });
    // Without a response only the list shows whether it was deleted.
    if (!ok && !unanswered) return;
    // No record is passed, so the list reloads instead of replacing a row.
    params.viewCallback({ is_changed: true });
    navigation.goBack();
    // Returned only on the path that leaves the screen; a cancelled or refused deletion ends
    // without it.
    return FINISHED;
  });

  // The campus and course lists may be undefined here, as their parameters are optional. The form
  // therefore gets them through `useConsultOptions` and doesn't read them from its parameters
  // directly.
  const onEdit = () =>
    navigation.navigate('recruitEdit', {
      currentDataModel: dataModel,
      school_list,
      course_list,
      purpose_source_list,
      viewCallback: onEdited,
    });
  const items = [
    { title: '编辑学员', icon: 'icons.recruit_edit', onPress: onEdit },
    { title: '删除学员', icon: 'icons.recruit_delete', onPress: onDeleteSignup },
  ] as const;
  const menuButton = (
    <StaleGuard of={state}>
      <BarMenu items={items} />
    </StaleGuard>
  );
  // The guard in the visit section covers the rows but not `AddRow`, which stays outside it.
  return (
    <Page scroll bar={<ScreenBar title="咨询详情" right={menuButton} />}>
      <ConsultCard
        consult={dataModel}
        onPress={() => navigation.navigate('signupStudentDetail', { currentDataModel: dataModel })}
      />
      <Section title="回访记录" list={visit_list}>
        <AddRow onPress={() => editVisit()} />
        <StaleGuard of={visit_list}>
          {visit_list.reply?.rows.map((visit: SignupVisit) => (
            <VisitRow
              key={visit.id}
              visit={visit}
              result={labelOfCode(VisitResult, visit.VisitResult)}
              onMenu={(poptop) => setMenu({ curr_visit: visit, poptop })}
            />
          ))}
        </StaleGuard>
      </Section>
      <Section title="试听记录" list={auditioned_list}>
        {auditioned_list.reply?.rows.map((audition, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: trial lessons have no id and never move
          <AuditionRow key={index} audition={audition} />
        ))}
      </Section>
      <LoadedFooter text="我是有底线的" />
      {menu && (
        <PopMenu
          label="更多操作"
          top={menu.poptop - MENU_HEIGHT}
          onClose={() => setMenu(undefined)}
          items={[
            { title: '编辑回访', icon: 'icons.recruit_edit', onPress: () => editVisit(menu.curr_visit) },
            {
              title: '删除回访',
              icon: 'icons.recruit_delete',
              stays: true,
              // Closing the menu is left to `onDeleteVisit`, which does so once the deletion has
              // gone through or got no answer.
              onPress: () => onDeleteVisit(menu.curr_visit.id),
            },
          ]}
        />
      )}
    </Page>
  );
}
