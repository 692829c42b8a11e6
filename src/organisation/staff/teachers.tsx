/*
 * Describes staff members as a record kind: how they are listed, searched, shown, edited and
 * saved. The form's start turns a record into flat values, the fields change them, check may
 * refuse them, and save turns lists into comma-separated text for teacherSave. The kind is built
 * for the person who edits, and useTeacherKind takes that person from the store, so that the list
 * and the detail screen follow the same rules.
 */
import { useSelector } from 'react-redux';
import { toastSuccess } from '@/common/dialog';
import { pickPhoto, uploadInOrder } from '@/common/media';
import { type Portrait, PortraitField } from '@/common/people';
import { passwordReset } from '@/common/people/passwordReset';
import {
  anyOf,
  type Choice,
  enabledOrNot,
  menOrWomen,
  RecordIndex,
  recordKind,
  statusOf,
  yesOrNo,
} from '@/common/record';
import { teacherListQuery, teacherSave } from '@/core/actions/people';
import { getRoleList } from '@/core/actions/role';
import type { RootState } from '@/core/store';
import type { UserInfo } from '@/core/store/user';
import { isValidEmail } from '@/core/utils/checks';
import { dayText, serverDate } from '@/core/utils/dates';
import { mobileFits } from '@/core/utils/mobileRule';
import { isPrincipal } from '@/core/utils/people';
import { joinIds, sameValue } from '@/core/utils/values';
import { FilesField, type TeacherFile } from './FilesField';

/** A member of a school's staff. */
export interface TeacherRow {
  teacher: {
    TeacherID: string;
    /** 1 employed. */
    Status: number | string;
    /**
     * Empty text counts as no campus in the form, which then asks for one.
     */
    DefaultSchoolID?: string;
    DefaultSchoolName?: string;
    /**
     * A missing value starts the form at 1, while a stored 0 is kept.
     */
    IsTeacher?: number;
    IDCard?: string;
    Education?: string;
    BankCardNum?: string;
    /**
     * May come without zeros: 2020-3-1 is edited and sent as 2020-03-01. If it is missing, the
     * form starts with today.
     */
    EntryDate?: string;
    Description?: string;
  };
  /**
   * The account, kept apart from the staff data above. The form takes name, sex, phone, email and
   * portrait from here.
   */
  user?: {
    uid: string;
    realname: string;
    name?: string;
    username: string;
    mobile?: string;
    email?: string;
    gender: number;
    icon?: string;
    /**
     * The server path that belongs to icon. An edit sends it back as Photo, but only if there is
     * an icon.
     */
    biz_icon?: string;
    user_type?: number;
  };
  role_list?: Choice[];
  /**
   * The campuses of this person. No field edits them, so save has to hand them back.
   */
  schoolList?: { value: string }[];
  pic_files?: TeacherFile[];
  video_files?: TeacherFile[];
  certificate_files?: TeacherFile[];
}

/**
 * The Type of a school that can be chosen as the campus of a staff member.
 */
const CAMPUS = 1;

const inService: Choice[] = [
  { value: '1', label: '在职' },
  { value: '0', label: '离职' },
];
const certified: Choice[] = [
  { value: '1', label: '有' },
  { value: '0', label: '无' },
];

const employment = ({ teacher }: TeacherRow) => statusOf(teacher.Status, '在职', '离职');
/**
 * Empty text gets the placeholder too, not just a missing name.
 */
export const campusOf = ({ teacher }: TeacherRow) => teacher.DefaultSchoolName || '暂无校区';

/**
 * In spite of its name it asks for employed staff only, as teacherStatus is 1. The cleared search
 * below sets that to -1, which is neither of the two states.
 */
const anybody = { realname: '', userName: '', mobilePhone: '', teacherStatus: 1, teacherCertificate: -1 };

/**
 * Gives two addresses of the same upload: icon to show at once and Photo to store. Without a
 * picked photo or a finished upload it gives undefined, and no success is announced.
 */
async function chooseAvatar(): Promise<Portrait | undefined> {
  const [photo] = await pickPhoto({ source: 'album', crop: { width: 640, height: 640 }, cancelled: '用户取消' });
  if (!photo) return;
  const [uploaded] = await uploadInOrder([photo], { functionType: 'UserIcon', numbered: true });
  if (!uploaded) return;
  toastSuccess('上传成功');
  return { icon: uploaded.fullUrl, Photo: uploaded.url };
}

/**
 * Ends each path with a comma, the last included: two files give "/a.png,/b.png," and an empty
 * list gives empty text.
 */
const paths = (files: TeacherFile[]) =>
  joinIds(
    files.map(({ relative_url }) => relative_url),
    { trailing: true },
  );

/** `user` is the person who edits: the format of mobile numbers depends on where their schools are. */
export const teacherKind = (user: UserInfo | null | undefined) =>
  recordKind({
    noun: '员工',
    // The row of a new record is empty, so teacher can be missing here in spite of its type.
    idOf: ({ teacher }: TeacherRow) => teacher?.TeacherID,
    words: { empty: '还没有添加教师哦~', notFound: '没有搜索到你想要的内容！' },
    load: teacherListQuery,
    query: anybody,
    cleared: { ...anybody, teacherStatus: -1, schoolId: '' },
    lists: {
      // Type is carried along because the campus field of the form filters by it. A row without a
      // school gives no choice.
      all_school_list: ({ school }) =>
        school && { value: school.SchoolID, label: school.SchoolName, Type: school.Type },
    },
    ownLists: {
      all_role_list: {
        // Asks for a single page, so the form offers at most 99 roles.
        load: () => getRoleList({ PageIndex: 1, PageSize: 99, Status: 1 }),
        toChoice: ({ RoleID, RoleName }) => ({ value: RoleID, label: RoleName }),
      },
    },
    ownListsFirst: true,
    iconsWait: true,
    // The phone line is added only if there is a number, so no blank line appears. The const keeps
    // the pair a tuple; otherwise it would widen to a plain array of texts.
    card: (row) => ({
      title: row.user?.realname ?? '',
      gender: row.user?.gender,
      status: employment(row),
      facts: [...(row.user?.mobile ? [['', row.user?.mobile] as const] : []), ['', campusOf(row)]],
      avatar: { picture: row.user?.icon, name: row.user?.realname },
    }),

    detail: 'teacherDetail',
    // A principal can be looked at but not edited here.
    canEdit: (row) => !isPrincipal(row.user),
    // TeacherDetail draws these as well, by calling facts on the kind, so a change here shows
    // there.
    facts: (row) => [
      ['登录账号', row.user?.username],
      ['身份证号', row.teacher.IDCard],
      ['学历', row.teacher.Education],
      ['邮箱', row.user?.email],
      ['银行卡号', row.teacher.BankCardNum],
      ['入职时间', row.teacher.EntryDate],
      ['状态', employment(row).text],
    ],

    search: {
      fields: [
        { name: 'realname', label: '姓名', max: 20, isPerson: true },
        { name: 'userName', label: '账号', max: 20 },
        { name: 'mobilePhone', label: '手机号', max: 20, keyboard: 'phone-pad' },
        { name: 'schoolId', label: '校区', type: 'pick', options: 'all_school_list' },
        { name: 'teacherCertificate', label: '教师资格证', type: 'radio', options: anyOf(certified) },
        { name: 'teacherStatus', label: '状态', type: 'radio', options: anyOf(inService) },
      ],
      start: anybody,
    },

    form: {
      // Fields without a value, which the user doesn't fill in, aren't sent.
      start: ({ teacher, user: account, ...row }: Partial<TeacherRow>) => ({
        RealName: account?.realname,
        Sex: (account ? account.gender : 1) as number | string,
        IDCard: teacher?.IDCard,
        UserName: account?.username,
        MobilePhone: account?.mobile,
        DefaultSchoolID: teacher?.DefaultSchoolID || undefined,
        IsTeacher: (teacher?.IsTeacher ?? 1) as number | string,
        roles: (row.role_list ?? []).map(({ value }) => value),
        EntryDate: dayText(serverDate(teacher?.EntryDate) ?? new Date()),
        Education: teacher?.Education,
        Email: account?.email,
        BankCardNum: teacher?.BankCardNum,
        Status: (teacher ? teacher.Status : 1) as number | string,
        Description: teacher?.Description,
        icon: account?.icon,
        Photo: account?.icon ? account.biz_icon : undefined,
        pic_files: row.pic_files ?? [],
        video_files: row.video_files ?? [],
        certificate_files: row.certificate_files ?? [],
      }),
      fields: [
        [
          { name: 'RealName', label: '姓名', max: 20, required: true, missing: '请录入姓名', isPerson: true },
          { name: 'Sex', label: '性别', type: 'radio', options: menOrWomen },
          // Uses the normal keyboard, because the last character can be an X. Has room for the blanks of a pasted number.
          { name: 'IDCard', label: '身份证号', max: 24, rule: (text) => text.length === 18, isPerson: true },
          { name: 'UserName', label: '登录账号', max: 20, required: true, rule: (text) => text.length > 5 },
          {
            name: 'MobilePhone',
            label: '手机号',
            max: 20,
            required: true,
            // Here the editor matters: the same number can fit for one user and not for another.
            rule: (text) => mobileFits(text, user),
            keyboard: 'number-pad',
          },
        ],
        [
          {
            name: 'DefaultSchoolID',
            label: '人事归属校区',
            required: true,
            type: 'pick',
            // Until the schools have come the list is undefined, and the default makes it an empty
            // choice. Schools of another type, such as kindergartens with type 2, are left out.
            options: (_row, { all_school_list = [] }) => all_school_list.filter(({ Type }) => sameValue(Type, CAMPUS)),
            search: true,
            // Gives the stored campus with its name from the record itself, independent of the
            // loaded list. A new record has none to give.
            known: ({ teacher }) =>
              teacher ? [{ value: teacher.DefaultSchoolID, label: teacher.DefaultSchoolName }] : [],
          },
          { name: 'IsTeacher', label: '是否代课', type: 'radio', options: yesOrNo },
          {
            name: 'roles',
            label: '角色',
            required: true,
            type: 'pickMany',
            options: 'all_role_list',
            done: 'Save',
            // The roles the record already has, with their labels, even if the loaded page of
            // roles lacks one.
            known: ({ role_list = [] }) => role_list,
          },
          { name: 'EntryDate', label: '入职时间', title: '选择入职日期', type: 'date', min: new Date(1949, 0, 1) },
          { name: 'Education', label: '学历', max: 20 },
          { name: 'Email', label: '邮箱', max: 50, rule: isValidEmail, keyboard: 'email-address' },
          { name: 'BankCardNum', label: '银行卡号', max: 20, keyboard: 'number-pad' },
          { name: 'Status', label: '状态', type: 'radio', options: enabledOrNot },
          { name: 'Description', label: '个人介绍', hint: '在此处输入教师介绍。。。', long: true },
        ],
        [
          { type: 'own', name: 'Photo', draw: (form) => <PortraitField {...form} choose={chooseAvatar} /> },
          { type: 'own', name: 'files', draw: (form) => <FilesField {...form} /> },
        ],
      ],
      // Gives the first message that applies, roles before campus, or false if both are filled in.
      // With neither chosen, the user is asked for a role first.
      check: ({ roles, DefaultSchoolID }) =>
        (roles.length === 0 && '请选择一个角色') || (!DefaultSchoolID && '请选择一个默认校区'),
      // The spread has to come first, because the keys after it replace form values: the three
      // file lists become text. Two values are taken out beforehand: roles, which goes as roleIds,
      // and icon, which is only for display, while its path travels in Photo. For campuses s1 and
      // s2 SchoolID is "s1,s2,". A new record has no TeacherID.
      save: ({ roles, icon, ...values }, { teacher, schoolList = [] }) =>
        teacherSave({
          ...values,
          TeacherID: teacher?.TeacherID,
          Password: '***',
          IsTeacher: Number(values.IsTeacher),
          SchoolID: joinIds(
            schoolList.map(({ value }) => value),
            { trailing: true },
          ),
          roleIds: joinIds(roles, { trailing: true }),
          pic_files: paths(values.pic_files),
          video_files: paths(values.video_files),
          certificate_files: paths(values.certificate_files),
        }),
      actions: [passwordReset('教师', ({ user: account }) => account?.uid ?? '')],
    },
  });

/**
 * Builds the kind anew on each render, so it follows a change of the user in the store. It is a
 * hook and needs the store's provider above it.
 */
export const useTeacherKind = () => teacherKind(useSelector((state: RootState) => state.user.userInfo));

export function TeacherIndex() {
  return <RecordIndex of={useTeacherKind()} />;
}
