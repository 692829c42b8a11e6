import type { Wire } from '../types';

/** A picture, recording or video of a lesson record. */
export interface TeachRecordDetail {
  detail_id: string;
  /** 1 picture, 2 audio, 3 video. */
  detail_type: number;
  lecture_info: { id: string; cut_image?: string; media_info?: { media_url: string } };
}

/** Courseware or an exercise of a lesson. */
export interface LessonTask {
  taskId: string;
  /** 1 courseware, 2 exercise. */
  taskType: number;
  taskName: string;
  resPackageID?: string;
  supportUnitType?: number;
  courseInfo?: Wire;
  /** Absent until the student starts; `LearnStatus` 2 is completed. */
  taskRecord?: { LearnStatus: number; [further: string]: Wire };
}

interface ParentEvaluation {
  parent_evaluate_content?: string;
  /** 0 to 5, 0 none. */
  parent_evaluate_teacherScore?: number;
  parent_evaluate_coursewareScore?: number;
  parent_evaluate_networkScore?: number;
  parent_evaluate_options?: string[];
}

interface TeacherComment {
  teacher_evaluate_content?: string;
  attachments_khdp?: TeachRecordDetail[];
}

/** One lesson, as lists and details give it. */
export interface TeachRecord extends ParentEvaluation, TeacherComment {
  teach_record_id: string;
  teach_schedule_id: string;
  teach_schedule_no?: string;
  teach_name: string;
  /** 1 offline, 2 online. */
  teach_way: number;
  /** The start in UTC, and as local text. */
  teach_begin_time_GTM?: string;
  plan_begin_time: string;
  plan_begin_time_short: string;
  /** "yyyy-MM-dd". */
  date_group: string;
  /** 0 Sunday to 6 Saturday. */
  week?: number;
  /** Class hours; below 1, minutes divided by 100 (0.45 is 45 minutes). */
  periods: number;
  position?: string;
  is_beike?: boolean;
  teacher_info?: { name: string; icon?: string };
  objectives?: string;
  exercises?: string;
  tasks?: LessonTask[];
  classMembers?: Wire;
  khdpProgress?: number;
  commentStudents?: number;
  classStudents?: number;
}

/** One student in one lesson, as the teacher sees it. */
export interface StudentTeachRecord extends ParentEvaluation, TeacherComment {
  teach_record_id: string;
  teach_schedule_id: string;
  /** 2 present, 0 absent. */
  status: number;
  student_info: { chinese_name?: string; realname?: string; name?: string; icon?: string };
  tasks?: LessonTask[];
  /** 1 once the teacher has commented. */
  teacher_khdp_status: number;
  /** When the teacher commented and the parent evaluated, in seconds. */
  order_no_khdp?: number;
  order_no_eval?: number;
}

/** One lesson with all its students. */
export interface TeachOverview {
  teach_record_id?: string;
  schedule_info: TeachRecord & {
    /** The teacher has seen the parents' evaluations up to this time. Stored on this device only. */
    lastViewTime?: number;
  };
  student_teach_records: StudentTeachRecord[];
}
