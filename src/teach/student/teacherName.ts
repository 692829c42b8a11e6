import type { TeachRecord } from '@/core/store/teachRecords';
import { QKI18n } from '@/core/text';

/** "陈思涵 老师". */
export const teacherName = ({ teacher_info }: TeachRecord) => `${teacher_info?.name ?? ''} ${QKI18n.get('Teacher')}`;
