import { QKButton } from '@/common/controls';
import { FormPage, useValues } from '@/common/form';
import { BarButton } from '@/common/header';
import { Picture, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import type { Lists, TextField } from './fields';
import type { SearchKind } from './kind';
import { RecordFields } from './RecordFields';
import { useRecordFields } from './useRecordFields';

interface Props {
  of: SearchKind;
  lists: Lists;
  /** Called with the condition for the list. */
  search: (criteria: object) => void;
  viewCallback: () => void;
}

/** The search form, in an overlay. It is empty whenever it opens. */
export function RecordSearch({ of: { fields, start }, lists, search, viewCallback }: Props) {
  const { form } = useRecordFields(useValues(start), { fields, row: {}, lists });
  const submit = () => {
    // Includes the empty fields, to overwrite those of the previous search.
    search({ ...Object.fromEntries(fields.map(({ name }) => [name, undefined])), ...form.values });
  };
  /** The return key searches, too. */
  const bind = (field: TextField<Wire>) => ({ ...form.bind(field), onSearch: submit });
  return (
    <FormPage
      form={{ submit, saving: false, cancel: viewCallback, isOverlay: true }}
      action={false}
      title={QKI18n.get('Search')}
      left={
        <BarButton title={QKI18n.get('Cancel')} onPress={viewCallback}>
          <Picture name="icons.close" size={18} style={{ tintColor: tone.brand }} />
        </BarButton>
      }
    >
      <RecordFields groups={[fields]} form={{ ...form, bind }} />
      <QKButton caption="搜索" onPress={submit} />
    </FormPage>
  );
}
