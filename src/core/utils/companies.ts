/** The companies of the group. Employee records store these names. */
const COMPANIES = [
  '澄屿教育科技有限公司',
  '澄屿教育咨询有限公司',
  '澄屿文化传播有限公司',
  ...[
    '北京',
    '天津',
    '上海',
    '重庆',
    '河北',
    '山西',
    '辽宁',
    '吉林',
    '江苏',
    '浙江',
    '安徽',
    '福建',
    '江西',
    '山东',
    '河南',
    '湖北',
    '湖南',
    '广东',
    '四川',
    '陕西',
  ].map((area) => `澄屿教育科技（${area}）有限公司`),
];

export const companyList = () => COMPANIES.map((name) => ({ label: name, value: name }));
