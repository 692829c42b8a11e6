import { StyleSheet, View } from 'react-native';
import { Tap } from '@/common/controls';
import { FormField } from '@/common/form';
import type { Fact, FormState } from '@/common/record';
import { Picture, space } from '@/common/theme';
import type { Principal } from '@/core/actions/organisation';
import { QKI18n } from '@/core/text';

const texts = [
  { name: 'realName', label: '校长', hint: '请输入校长姓名', max: 20, isPerson: true },
  { name: 'telphone', label: '电话', hint: '请输入电话', max: 20, isPerson: true },
  { name: 'email', label: '邮箱', hint: '请输入邮箱', max: 50, isPerson: false },
] as const;

/** The label of a principal's field, numbered if there are several principals. */
const numbered = (text: string, index: number, all: Principal[]) =>
  QKI18n.get(text) + (all.length > 1 ? String(index + 1) : '');

export const principalFacts = (principals: Principal[]): Fact[] =>
  principals.flatMap((principal, index) =>
    texts.map(({ name, label }): Fact => [numbered(label, index, principals), principal[name]]),
  );

/** The principals of a member school, each with a group of fields, and the buttons to add or remove one. */
export function PrincipalFields({ values, set }: FormState<{ MasterList: Principal[] }>) {
  const principals = values.MasterList;
  const change = (MasterList: Principal[]) => set({ MasterList });
  const button = (title: string, picture: 'icons.small_add' | 'icons.small_delete', onPress: () => void) => (
    <Tap aria-label={QKI18n.get(title)} style={styles.button} onPress={onPress}>
      <Picture name={picture} size={22} />
    </Tap>
  );
  return (
    <>
      {principals.map((principal, index) =>
        texts.map(({ name, label, hint, max, isPerson }) => (
          <FormField
            // biome-ignore lint/suspicious/noArrayIndexKey: they come and go at the end only
            key={`${name}${index}`}
            textTitle={numbered(label, index, principals)}
            value={principal[name]}
            placeholderText={numbered(hint, index, principals)}
            maxLength={max}
            isPerson={isPerson}
            onChangeText={(text) =>
              change(principals.map((other, at) => (at === index ? { ...other, [name]: text } : other)))
            }
          />
        )),
      )}
      <View style={styles.buttons}>
        {button('添加校长', 'icons.small_add', () => change([...principals, { realName: '' }]))}
        {principals.length > 1 && button('删除校长', 'icons.small_delete', () => change(principals.slice(0, -1)))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', paddingHorizontal: space.s },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
