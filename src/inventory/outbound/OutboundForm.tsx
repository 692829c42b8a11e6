/*
 * Edits an outbound document, new or stored, and saves it either as a draft or as approved. The
 * form values hold everything that is entered, including the item lines; the foot buttons set the
 * audit state and then submit. Items arrive from the picker drawer and become lines, whose
 * quantities stay text until they are saved. A stored document switches the form from adding to
 * editing.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Page, PillButton, QKButton } from '@/common/controls';
import { outboundWays, useInventoryUsers, useWarehouses } from '@/common/filter';
import { ChoiceField, FieldGroup, FormField, type PickerOption, TypingInput, useForm } from '@/common/form';
import { ScreenBar } from '@/common/header';
import type { AppRoutes, ScreenProps } from '@/common/navigation';
import { QKColors, radius, space, tone } from '@/common/theme';
import { getJXCUserId, getJXCUserType } from '@/core/config';
import { QKI18n } from '@/core/text';
import { dayText } from '@/core/utils/dates';
import { sameValue } from '@/core/utils/values';
import { Heading } from '../InventoryList';
import { outboundAdd, outboundEdit, type WarehouseOrder } from '../operations';
import { InventoryItemPicker } from './InventoryItemPicker';
import { ItemHead, ItemRow } from './ItemTable';
import { type Line, lineOf, missingIn, orderToSave, quantityOf, valuesOf } from './outbound';

/** The user types that can approve documents. */
const AUDITORS = ['5', '8'];

/**
 * The add route's parameters plus a title; dataSource is present only when a stored document is
 * edited.
 */
type Props = AppRoutes['OtherReturnManagementAdd'] & { title: string; dataSource?: WarehouseOrder };

function OutboundForm({ title, dataSource: stored, callback, unsure }: Props) {
  const storeList = useWarehouses();
  const users = useInventoryUsers();
  // A ref rather than state, because save reads it during the same press that sets it. A state
  // change would only be visible after the next render, and the document could be saved with the
  // previous choice.
  const auditState = useRef<0 | 1>(0);
  const [isShowFilter, setShowFilter] = useState(false);
  const form = useForm({
    // Also called without a document, in which case valuesOf has to supply the values of an empty
    // form.
    start: () => valuesOf(stored),
    missing: missingIn,
    // The stored document selects the endpoint and is also handed to orderToSave, together with
    // the audit state of the button that was pressed.
    save: (values) => (stored ? outboundEdit : outboundAdd)(orderToSave(values, auditState.current, stored)),
    // Wrapped so that the callback is called without arguments, whatever the form passes.
    saved: () => callback(),
    unsure,
  });
  const { values, set } = form;
  // Returns a press handler. The state has to be set before submit, since the save that follows
  // reads it: 0 keeps a draft, 1 approves.
  const saveAs = (state: 0 | 1) => () => {
    auditState.current = state;
    form.submit();
  };

  // In a new document, the user is selected by default.
  const me = stored ? undefined : users.find(({ value }) => sameValue(value, getJXCUserId()));
  // Reads the values at the moment the user is found, without making them a dependency of the
  // effect. A person who was chosen while the users were still loading is kept; only empty fields
  // are filled.
  const presetPeople = useEffectEvent((user: PickerOption) =>
    form.fill({ teacherId: values.teacherId ?? user, userId: values.userId ?? user }),
  );
  // The user list may arrive after the first render, so this waits until the current user is found
  // in it. For a stored document me stays undefined and its people are left alone.
  useEffect(() => {
    if (me) presetPeople(me);
  }, [me]);

  // The name is both the key in the values and the key of the error, and the label serves as
  // title, placeholder and picker title: '仓库' gives "仓库：" and the text for "选择仓库". Search is
  // offered only when the very same users array is passed in, so don't pass a copy.
  const choice = (
    name: 'whId' | 'orderType' | 'teacherId' | 'userId',
    label: string,
    data: readonly PickerOption[],
  ) => (
    <ChoiceField
      isNeed
      title={`${label}：`}
      placeholderText={QKI18n.get(`选择${label}`)}
      pickerTitle={label}
      data={data}
      showSearch={data === users}
      value={values[name]}
      error={form.errorOf(name)}
      onChange={(chosen) => set({ [name]: chosen })}
    />
  );

  return (
    <Page
      scroll
      bar={<ScreenBar title={title} onBack={form.cancel} />}
      foot={
        <>
          <QKButton look="outlined" caption="暂存" onPress={saveAs(0)} />
          {AUDITORS.includes(String(getJXCUserType())) && <QKButton caption="保存并审核" onPress={saveAs(1)} />}
          <QKButton look="outlined" caption="取消" onPress={form.cancel} />
        </>
      }
    >
      <FieldGroup>
        {stored && <FormField type="text" textTitle="出库单号：" value={stored.orderId} />}
        <FormField
          type="datePicker"
          textTitle="出库日期："
          pickerTitle="选择日期"
          value={values.warehouseDate}
          onConfirm={(day) => set({ warehouseDate: dayText(new Date(day)) })}
        />
        {choice('whId', '仓库', storeList)}
        {choice('orderType', '出库方式', outboundWays)}
        {choice('teacherId', '领用人', users)}
        {choice('userId', '库管员', users)}
      </FieldGroup>
      <Lines
        lines={values.lines}
        error={form.errorOf('lines')}
        onChange={(change) => set(({ lines }) => ({ lines: change(lines) }))}
        onAdd={() => setShowFilter(true)}
      />
      <FieldGroup>
        <FormField type="textArea" textTitle="备注：" placeholderText="在此处输入..." {...form.text('remark')} />
      </FieldGroup>
      {isShowFilter && (
        <InventoryItemPicker
          whId={values.whId?.value}
          condition={values.lines.map(({ item }) => item)}
          onCallback={({ select } = { select: [] }) => {
            // Closing the picker calls back without an answer. The default then supplies an empty
            // selection, so the drawer closes and no line is added.
            setShowFilter(false);
            // New lines go after the existing ones. No check for duplicates is needed here,
            // because the picker offers no button for the items in condition and holds each
            // product code once.
            set(({ lines }) => ({ lines: [...lines, ...select.map((item) => lineOf(item))] }));
          }}
        />
      )}
    </Page>
  );
}

interface LinesProps {
  lines: Line[];
  error?: string;
  /**
   * Takes a function instead of a finished list, so that a change is applied to the form's current
   * lines and not to those of an earlier render.
   */
  onChange: (change: (lines: Line[]) => Line[]) => void;
  onAdd: () => void;
}

/**
 * The error replaces the text for an empty list, so it is shown only while there are no lines.
 */
function Lines({ lines, error, onChange, onAdd }: LinesProps) {
  // Lines are found by key, not by position, so removing one doesn't redirect typing to its
  // neighbour.
  const quantityField = ({ key, item, quantity }: Line) => {
    // Stores the raw text, so that an empty or half-typed number can stand in the field while the
    // user is typing.
    const write = (text: string) =>
      onChange((all) => all.map((line) => (line.key === key ? { ...line, quantity: text } : line)));
    return (
      <TypingInput
        style={styles.quantity}
        aria-label={`数量 ${item.productName}`}
        placeholder="输入数量"
        placeholderTextColor={tone.placeholder}
        keyboardType="numeric"
        maxLength={8}
        selectTextOnFocus
        value={quantity}
        onChangeText={write}
        // Replaces the typed text with the number that will be sent.
        onBlur={() => write(String(quantityOf(quantity)))}
      />
    );
  };
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Heading text="出库明细：" />
        <PillButton title="添加物品" onPress={onAdd} />
      </View>
      <ItemHead figure="数量" />
      {lines.map((line) => (
        <ItemRow key={line.key} item={line.item} figure={quantityField(line)}>
          <PillButton
            title="移除"
            about={line.item.productName}
            quiet
            onPress={() => onChange((all) => all.filter(({ key }) => key !== line.key))}
          />
        </ItemRow>
      ))}
      {!lines.length && <Text style={[styles.none, !!error && styles.wrong]}>{error ?? '暂无数据'}</Text>}
    </View>
  );
}

export const OtherReturnManagementAdd = ({ params }: ScreenProps<'OtherReturnManagementAdd'>) => (
  <OutboundForm title="其他出库-新增" {...params} />
);

/**
 * The route parameters include dataSource, which is what makes the shared form load the stored
 * values and save with outboundEdit.
 */
export const OtherReturnManagementEdit = ({ params }: ScreenProps<'OtherReturnManagementEdit'>) => (
  <OutboundForm title="其他出库-编辑" {...params} />
);

/**
 * The wrong style follows none where both apply, so the error colour replaces the placeholder
 * colour.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderRadius: radius.m, backgroundColor: QKColors.whiteBackground },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: space.m },
  quantity: {
    width: '100%',
    height: 40,
    borderRadius: radius.s,
    fontSize: 16,
    textAlign: 'center',
    backgroundColor: tone.field,
  },
  none: { padding: space.xl, fontSize: 14, textAlign: 'center', color: tone.placeholder },
  wrong: { color: tone.danger },
});
