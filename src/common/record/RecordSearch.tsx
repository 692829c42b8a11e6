import { QKButton } from '@/common/controls';
import { Overlay } from '@/common/dialog';
import { BarButton } from '@/common/header';
import { Picture, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { FullPage } from './FullPage';
import type { Lists } from './fields';
import type { SearchKind } from './kind';
import { useRecordForm } from './useRecordForm';

interface Props {
  of: SearchKind;
  lists: Lists;
  /** Gets the condition to list by. */
  search: (criteria: object) => void;
  viewCallback: () => void;
}

/** What to look for, in a page over the list. It opens empty each time. */
export const RecordSearch = (props: Props) => (
  <Overlay from="full" label={QKI18n.get('Search')} onClose={props.viewCallback}>
    <SearchPage {...props} />
  </Overlay>
);

function SearchPage({ of: { fields, start }, lists, search, viewCallback }: Props) {
  const { form } = useRecordForm({ start, fields, row: {}, lists });
  const submit = () => {
    // What was left empty goes too, to take the place of an earlier search's.
    search({ ...Object.fromEntries(fields.map(({ name }) => [name, undefined])), ...form.values });
  };
  return (
    <FullPage
      title={QKI18n.get('Search')}
      left={
        <BarButton title={QKI18n.get('Cancel')} onPress={viewCallback}>
          <Picture name="icons.close" size={18} style={{ tintColor: tone.brand }} />
        </BarButton>
      }
      groups={[fields]}
      form={form}
    >
      <QKButton caption="搜索" onPress={submit} />
    </FullPage>
  );
}
