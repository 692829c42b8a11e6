import { SearchBar } from '@/common/header';
import type { ScreenProps } from '@/common/navigation';

/** Lets the user enter a keyword, and passes it to the previous screen. */
export function UserLogSearch({ navigation, params }: ScreenProps<'userLogSearch'>) {
  const answer = (keyword: string) => {
    navigation.goBack();
    params?.callback?.(keyword);
  };
  return (
    <SearchBar
      autoFocus
      placeholder={params?.inputPlaceholder || params?.defaultText || '搜索日志内容'}
      onSearch={answer}
      onCancel={() => answer('')}
    />
  );
}
