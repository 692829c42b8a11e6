/*
 * Checks the app's pictures in two ways: by the keys that must exist and by the files behind them.
 * The first test compares the list of promised keys with `AssetRegistry`. The others read the PNG
 * files from the assets folder as bytes, through `file`, and never render them. The last one
 * starts from the `pictures` table instead of the promised list, so it also covers pictures that
 * the list doesn't name.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { AssetRegistry, type PictureName, pictureOf } from './AssetRegistry';
import { pictures } from './pictures';

// The keys that screens, menus and saved records use: one that is missing leaves an empty space on a screen.
const promised = {
  LOGO: `
    App_Logo`,
  sex: `
    ico1 ico2`,
  icons: `
    search add edit addUserPhoto dropdown small_add small_delete close add_file extra extra_main comment activity
    setting file_del empty remove attention_1 attention_2 comment_g comment_small commend_active commend_normal
    love_active love_normal return return_white play collect_s collect_active download feedback translate favor
    music stop continue arrow open arrowLeft arrowRight icoedit clock soliddot close_modle scan defautUser big_sofa
    aboutUs varno large_download android_return android_return_white right_icon nav_inform nav_log_book arrow_up
    view account_number password switchover_tier tips_file_null nav_reduce ico_share icon_video_rotate nav_more
    topbanner department_delete manage_add dr_tj dr_sx dr_bl manage_QR_code manage_search upArrowShadow
    img_class_schedule_finish tags_all tags_province tags_city tags_level tags_school tags_other badges_province
    badges_city badges_level badges_school badges_other img_schedule_finish attend_class_yes nav_structural_table
    check success ico_add ico_empty ico_delete ico_checkedBox ico_nocheckedBox cut_term nav_data check_white
    check_agree check_decline check_deliver_of check_send_back check_proposer check_opinion check_text_part
    big_check_null check_me check_initiator check_ask_for_leave check_borrow_money check_other ico_pull_fresh
    me_comment_log contract_cat big_cry transaction_change_school transaction_class_transfer transaction_rest
    transaction_return_class nav_member_set big_memorandum_no_large tuiguan_new tuiguan_apply tuiguan_browse
    tuiguan_poster tuiguan_share recruit_delete recruit_edit recruit_publish tuiguan_headerCopy tuiguan_headerShare
    img_close_button tuiguan_header recruit_add tuiguan_headerSave tuiguan_headerPublish tuiguan_qiyong tuiguan_stop
    yindao1 yindao2 yindao3 yindao4 yindao5 yindao6 yindao7 yindao8 yindaoIkonw ico_comment ico_slice_normal
    ico_slice_active recruit_add_shadow information ico_class_bg icon_performance icon_comment ico_dohomework
    click_week_active class_calendar ico_filter ico_qr_code icon_mobile ico_remove_dell tuiguan_over ico_del_key
    tab_me_normal ShareIcon`,
  workbench: `
    contract_persion contract_entity contract_signature contract_sign contract_query UserLog workbench_signup
    FileCollection Email Nav_Email Notification_Manage Notice Others OU OU_DepartmentManage OU_UserManage
    OU_RoleManage Schema Schema_SchoolManage Schema_CourseAuthorityManage Schema_CourseManage Setting OrderData
    DataCenterIcon1 OrderBookAnalysisIcon Course_Hour_Static_Icon Teach OU_CampusManage OU_KindergartenManage
    OU_TeacherManage OU_TeacherGroupManage Teach_RecruitBatchManage Teach_ClassManage Teach_StudentManage
    Teach_ClassRoomManage Teach_StudentSignupManage Teach_ScheduleManage Teach_StudentYiDong Teach_StudentTuiXue
    Teach_Accounter OU_StudentArchiveManage HQ_function HQ_address_book course_search franchisee_address_list
    email_icon HQ_CRM classroom_manage defpartFile number_binding number_manage time_quantum_manage course_list
    worbench_data other_memo examine_and_approve w_feedback w_committee recruit_statistics workbench_recruit
    recruit_popularize recruit_pay recruit_tonji ico_signup ico_myClass w_questionnaire big_collect give_permission
    nav_give_permission rizi ClassPay_ClassManage board_boss teaching_material school_communication performance
    board_mengxiao board_research text_book_chart student_num student_fee teacher_class my_class board_shenghuizhang
    jijinhui_cat info_icon love_project my_donation`,
  file: `
    audio ppt folder pdf word xls other zip`,
  ts: `
    C01 C02 C03 C04 C05 C06 C07 C08`,
  order: `
    SchoolOrder ByProduct ByProvince ByArea BySaleCompany ByCourse TrendAnalysis Filter FilterActive Calendar Search`,
};

test.each(Object.entries(promised))('the group %s has a picture for every key', (group, keys) => {
  // The entries of an object have plain strings as keys, hence the cast. A promised group that the
  // registry lacks gives undefined here, and the `in` below then throws, which fails the test as
  // well.
  const drawn = AssetRegistry[group as keyof typeof AssetRegistry];
  // Splitting at white space lets the lists above run over several indented lines. What remains
  // after the filter are the missing keys, so a failure prints their names. Keys that the registry
  // has beyond the promised ones pass.
  expect(keys.match(/\S+/g)?.filter((key) => !(key in drawn))).toEqual([]);
});

/**
 * The path starts at this folder, three levels below the root, so it doesn't depend on where the
 * tests are started. A picture without a file throws here and fails its test.
 */
const file = (name: string) => readFileSync(join(__dirname, `../../../assets/${name}.png`));

test('a checkbox can be told from a radio button', () => {
  // The comparison is by bytes: it fails if one file was copied under both names. The ticked and
  // the empty state are compared separately.
  for (const [box, radio] of [
    ['icons/ico_checkedBox', 'teach/ico_choice'],
    ['icons/ico_nocheckedBox', 'teach/ico_choice_none'],
  ] as const)
    expect(file(box).equals(file(radio))).toBe(false);
});

test('every picture is a drawing: a PNG with more than one colour', () => {
  for (const [group, table] of Object.entries(pictures))
    for (const key of Object.keys(table)) {
      // The same two parts serve as the registry's name, `group.key`, and as the file's path,
      // `group/key.png`: folder and file names must match the table's keys exactly.
      const name = `${group}.${key}`;
      const png = file(`${group}/${key}`);
      const palette = png.indexOf('PLTE');
      // Bytes 1 to 3 of a PNG spell its name. A chunk's length is stored in the four bytes before
      // its type, and a palette takes three bytes per colour: a length of 3 is a single colour and
      // fails, 6 is two colours and passes. Without a palette `indexOf` gives -1, and the check
      // stops before reading at a negative offset, so pictures must be saved with a palette. The
      // name is in both arrays only to show in a failure which picture it was.
      expect([name, png.toString('latin1', 1, 4), palette > 0 && png.readUInt32BE(palette - 4) > 3]).toEqual([
        name,
        'PNG',
        true,
      ]);
      expect(pictureOf(name as PictureName)).toBeTruthy();
    }
});
