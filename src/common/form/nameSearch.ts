import PinyinMatch from 'pinyin-match';

/** Whether the typed text finds the name: as it stands, or by its pinyin ("zhangsan", "zs"). */
export const nameMatches = (name: string, typed: string): boolean => {
  const text = typed.trim();
  return text === '' || name.toLowerCase().includes(text.toLowerCase()) || Boolean(PinyinMatch.match(name, text));
};
