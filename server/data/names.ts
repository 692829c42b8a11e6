/** Sixty students; the first belongs to the account "parent". "f" marks the girls. */
const NAMES = `王梓萱f 李沐宸 张若彤f 刘奕辰 陈语桐f 杨景行 赵一诺f 黄浩宇 周沐瑶f 吴梓睿 徐可馨f 孙嘉树 胡诗涵f 朱俊熙 高雨菲f
林宇泽 何思妍f 郭子墨 马晓棠f 罗屿安 梁静怡f 宋明哲 郑芷晴f 谢承泽 韩星瑶f 唐伯言 冯清欢f 于知行 董晚晴f 萧易安
程念初f 曹书恒 袁乐瑶f 邓启航 许书意f 傅云舟 沈知夏f 曾子谦 彭以沫f 吕鸿煊 苏子悦f 卢修远 蒋听雨f 蔡天佑 贾如歌f
丁墨尘 魏南星f 薛北辰 叶知秋f 阎正阳 余小满f 潘立夏 杜若溪f 戴维桢 夏初禾f 钟离 古丽娜尔·阿卜杜热西提f 欧阳思远 诺敏·乌日娜f 次仁多吉`;

export const studentNames = NAMES.split(/\s+/).map((name) => ({
  name: name.replace('f', ''),
  gender: (name.endsWith('f') ? 2 : 1) as 1 | 2,
}));
