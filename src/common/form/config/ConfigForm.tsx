import { useEffect, useEffectEvent, useState } from 'react';
import { Page, QKButton } from '@/common/controls';
import { type Confirmation, Overlay, SecondTapGuard, type Sendable, toastShort } from '@/common/dialog';
import { BarButton, ScreenBar } from '@/common/header';
import { mayDiscard, useSave, useSingleFlight, useUnsaved } from '@/common/hooks';
import type { Wire } from '@/core/types';
import { differs } from '@/core/utils/values';
import { onBackground } from '@/platform/appState';
import { FieldGroup } from '../FieldGroup';
import { ItemEditor } from './ItemEditor';
import { ItemView } from './ItemView';
import { type ConfigFieldItem, fieldValues, missingItem, openItems, whatIsMissing } from './items';

interface Props {
  formItems?: readonly ConfigFieldItem[];
  values?: Wire;
  isView?: boolean;
  /** False: a record that can be neither edited nor deleted. */
  showEdit?: boolean;
  formTitle?: string;
  /** What uploaded files are for, such as "DRFiles". */
  fileSchema?: string;
  /** Gives the operation that saves the record: `fieldValues(items)` is most of its body. */
  onSubmit: (items: ConfigFieldItem[]) => Sendable | undefined;
  /** Gives the operation that deletes it; absent, there is no such button. */
  onDelete?: () => Sendable;
  deleteQuestion?: Confirmation;
  /** While it is edited, "保存" runs by itself when the app leaves the foreground: a call that comes in loses nothing. */
  savesInBackground?: boolean;
  /** The record was saved or deleted, or may have been: the opener loads anew. After a success the form closes. */
  onChanged: () => void;
  /** For a form that lies over its screen: takes it away. Without it the form is a screen, and closes that. */
  closeForm?: () => void;
  /** The user turned from viewing to editing; what is changed in the items shows at once. */
  onEdit?: (items: ConfigFieldItem[]) => void;
}

/**
 * A whole page that shows a record, lets it be edited and deleted, described as a list of fields. It reads `formItems`
 * and `values` when it opens: give it a new `key` for another record.
 */
export function ConfigForm(props: Props) {
  const { isView = false, showEdit = true, fileSchema = '', onSubmit, onDelete, onChanged, closeForm } = props;
  // The items are written into, by the fields and by the screen's own callbacks.
  const [items] = useState(() => openItems(props.formItems, props.values));
  const [start, setStart] = useState(() => fieldValues(items));
  const [, redraw] = useState(0);
  const [viewing, setViewing] = useState(isView);
  const [tried, setTried] = useState(false);
  const changed = differs(fieldValues(items), start);
  // Asked while the save is on its way, the question would outlive the form.
  const mayLeave = async (): Promise<boolean> => !saving && mayDiscard();
  const closeScreen: () => void = useUnsaved(changed, undefined, mayLeave);
  const close = closeForm ?? closeScreen;

  const ending = {
    saved: () => {
      onChanged();
      close();
    },
    unsure: onChanged,
  };
  const { submit, saving, hold } = useSave({
    ...ending,
    done: '保存成功',
    check: () => {
      const missing = missingItem(items);
      setTried(true);
      if (missing) toastShort(whatIsMissing(missing));
      return !missing;
    },
    save: () => onSubmit(items),
  });
  const removal = useSave({
    ...ending,
    done: '删除成功',
    question: () => props.deleteQuestion,
    save: () => onDelete?.(),
  });
  const [cancel] = useSingleFlight(async () => {
    if (!changed || (await mayLeave())) close();
  });
  const leftForeground = useEffectEvent(() => props.savesInBackground && !viewing && submit());
  useEffect(() => onBackground(() => leftForeground()), []);
  const edit = () => {
    props.onEdit?.(items);
    setStart(fieldValues(items));
    setViewing(false);
  };

  const title = isView && !viewing ? '编辑' : props.formTitle;
  const missing = tried && missingItem(items);
  const shown = items.filter(({ hide, isHideInForm }) => !hide && (viewing || !isHideInForm));
  const page = (
    <Page
      scroll
      bar={
        <ScreenBar
          title={title}
          left={<BarButton title={viewing ? '返回' : '取消'} onPress={() => void cancel()} />}
          right={
            showEdit && (
              <>
                <BarButton title={viewing ? '编辑' : '保存'} disabled={saving} onPress={viewing ? edit : submit} />
                {isView && !viewing && <SecondTapGuard />}
              </>
            )
          }
        />
      }
      foot={viewing && showEdit && onDelete && <QKButton look="danger" caption="删除" onPress={removal.submit} />}
    >
      <FieldGroup>
        {shown.map((item) => {
          const key = `${item.field} ${item.type}`;
          if (viewing) return <ItemView key={key} item={item} />;
          return (
            <ItemEditor
              key={key}
              item={item}
              items={items}
              error={item === missing ? whatIsMissing(item) : undefined}
              fileSchema={fileSchema}
              hold={hold}
              onChange={() => redraw((count) => count + 1)}
            />
          );
        })}
      </FieldGroup>
    </Page>
  );
  if (!closeForm) return page;
  return (
    <Overlay from="full" label={title} onClose={() => void cancel()}>
      {page}
    </Overlay>
  );
}
