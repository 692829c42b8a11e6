/*
 * Serves three fixed addresses: the privacy policy, an enrolment page and the picture that goes
 * with it. The picture and the policy text are prepared once, when the module loads, while the
 * pages around them are put together on each request.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Feature } from '../kit/feature';
import { sendFile } from '../kit/media';
import { htmlPage } from '../pages/layout';

/**
 * Read synchronously at load time, so a missing picture stops the module from loading instead of
 * failing a later request. All requests share these bytes.
 */
const advertisement = new Uint8Array(readFileSync(join(__dirname, '../../assets/app/advertisement.png')));

/**
 * The first string of each part becomes the heading and the others become one paragraph each. The
 * texts go into the markup as they stand, so they must already be valid HTML.
 */
const sections = (parts: [title: string, ...lines: string[]][]) =>
  parts
    .map(
      ([title, ...lines]) =>
        `<h2>${title}</h2><div class="card">${lines.map((line) => `<p>${line}</p>`).join('')}</div>`,
    )
    .join('');

const policy = sections([
  [
    '我们收集什么',
    '账号信息：姓名、手机号、登录名、任职的学校和岗位，用于识别您的身份和权限。',
    '工作记录：您在排课、考勤、审批、日志、通知等功能中填写的内容，保存在您所在的机构名下。',
    '学员资料：姓名、年级、监护人联系方式、课堂表现和作品，由学校在监护人同意后录入。',
    '使用情况：打开的功能和停留时间，用于改进产品。其中不含您填写的内容。',
  ],
  [
    '需要哪些权限',
    '相机和相册：拍摄或选择要上传的照片、视频，扫描二维码。',
    '麦克风：录制语音消息和教学视频。',
    '存储和通知：保存下载的课件和图片，提醒您新的消息。',
    '这些权限只在您使用相应功能时申请，拒绝后其他功能不受影响。',
  ],
  [
    '谁能看到这些信息',
    '您所在机构中有相应权限的同事，以及您主动发送或分享的对象。',
    '我们不出售个人信息。除法律要求或征得您的同意外，不向第三方提供。',
  ],
  [
    '如何保存和保护',
    '信息保存在中国境内的服务器上，传输和登录凭证均经过加密。',
    '账号注销后，我们删除您的个人信息；依法需要保留的业务记录由所在机构继续保存。',
  ],
  ['未成年人', '未满十四周岁的学员由监护人代为同意和管理。监护人可以随时要求学校查看、更正或删除孩子的资料。'],
  [
    '您的权利',
    '您可以在“我的”中查看和更正个人信息，在系统设置中收回权限，或者申请注销账号。',
    '对本政策有疑问时，请通过“意见反馈”或登录页面上的服务电话联系我们，我们会在十五个工作日内答复。',
  ],
]);

/** The privacy policy, and the page that opens from the splash advertisement. */
export const pages: Feature['pages'] = {
  '/privacy': () =>
    htmlPage(
      '澄屿教育用户隐私权保护政策',
      `<h1>澄屿教育用户隐私权保护政策</h1><p>更新日期：2021年11月10日</p>
       <p>本政策说明澄屿教育如何处理您的个人信息。请在使用前仔细阅读。</p>${policy}`,
    ),
  '/h5/enrolment.png': (request) => sendFile(request, advertisement, 'image/png'),
  '/h5/enrolment': () =>
    htmlPage(
      '春季班开始报名',
      `<h1>春季班开始报名</h1>${sections([
        ['开设课程', '珠心算、练字、绘画、全脑训练，按年级分班，每班不超过 15 人。'],
        ['上课时间', '周六、周日全天，周三至周五晚间。具体时间以各校区课表为准。'],
        ['如何报名', '老师可在工作台的“报名管理”中为学员办理；家长请联系孩子所在的校区。'],
      ])}`,
    ),
};
