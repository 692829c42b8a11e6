import type { Problem } from '@/common/form';

const complaints = ['没有耐心', '发音不准', '缺少互动', '表情严肃', '仪表不整', '教学环境差'];
const praise = ['耐心引导', '积极鼓励', '肢体互动', '表情丰富', '及时纠错', '重视发音', '教具丰富', '教学环境专业'];
const titles = ['', '很差', '一般', '满意', '非常满意，再接再厉', '无可挑剔'];

/** The title, tags and placeholder for a number of stars. `placeholder` is a text or a text key. */
export const levelOf = (stars: number) => ({
  title: titles[stars] ?? '',
  tags: stars === 1 ? complaints : stars > 1 ? praise : [],
  placeholder: stars === 1 ? '亲，哪里不满意吗？写评价告诉我们。' : 'CommentContentPlaceholder',
});

export const noEvaluation = {
  teacherStar: 0,
  coursewareStar: 0,
  networkStar: 0,
  commentRemark: '',
  /** In the order of selection. */
  userChooseOptions: [] as string[],
};
type Values = typeof noEvaluation;

export function missingIn(values: Values, online: boolean): Problem<Values> | undefined {
  if (!values.teacherStar) return ['teacherStar', 'PleaseTeacherScore'];
  if (!values.commentRemark) return ['commentRemark', 'Please_fill_in_the_content'];
  if (online && !values.coursewareStar) return ['coursewareStar', 'PleaseCoursewareScore'];
  if (online && !values.networkStar) return ['networkStar', 'PleaseNetworkScore'];
}
