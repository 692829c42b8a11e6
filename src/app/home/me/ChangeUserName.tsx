import { FieldGroup, FormField, FormPage, useForm } from '@/common/form';
import type { ScreenProps } from '@/common/navigation';
import { auth, changeUserInfo } from '@/core/actions/user';
import { call } from '@/core/operation';
import { STORE_INSTANCE } from '@/core/store/instance';
import { mobileFits } from '@/core/utils/mobileRule';

/** The `type` of the mobile number for `changeUserInfo`. */
export const PHONE = 8;

/** A form for one field of the user's profile. */
export function ChangeUserName({ params }: Pick<ScreenProps<'ChangeUserName'>, 'params'>) {
  const { title, type, text: stored, tip } = params;
  const form = useForm({
    start: { text: stored ?? '' },
    missing: ({ text }) => {
      if (!text) return ['text', tip];
      // The number can be used to log in.
      const fits = type !== PHONE || mobileFits(text, STORE_INSTANCE?.getState().user.userInfo);
      return !fits && ['text', '请输入正确的手机号'];
    },
    save: ({ text }) => changeUserInfo(type, text),
    done: '保存成功',
    failed: 'loginFailed',
    unsure: () => void call(auth()),
  });
  return (
    <FormPage form={form} title={`编辑${title}`}>
      <FieldGroup>
        <FormField
          isNeed
          textTitle={title}
          placeholderText={`请输入${title}`}
          keyboardType={type === PHONE ? 'phone-pad' : 'default'}
          {...form.text('text')}
        />
      </FieldGroup>
    </FormPage>
  );
}

/** The same form under the route name that other parts of the system use. */
export const EditInputText = ({ params: { title, value, type } }: ScreenProps<'EditInputText'>) => (
  <ChangeUserName params={{ title, type, text: value, tip: `请输入${title}` }} />
);
