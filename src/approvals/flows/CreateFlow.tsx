import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ArrowRow, Page } from '@/common/controls';
import { Toast } from '@/common/dialog';
import { useLoaded, useSingleFlight } from '@/common/hooks';
import { EmptyView, NotLoaded } from '@/common/list';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { QKColors, radius, space, tone } from '@/common/theme';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { FlowForm, type OpenFlow } from './FlowForm';
import { fromJson, isTravelFlow, openItems } from './formItems';
import { departmentInfo, flowSteps, flowTypes } from './operations';
import type { Flow, FlowTypeGroup, FlowValues } from './types';

/** Loads what a flow's form needs; returns a message if it can't be opened. */
async function readFlow({ FlowId, FlowJsonColumn }: Flow, earlier?: FlowValues): Promise<OpenFlow | string> {
  const department = await call(departmentInfo());
  if (!department.ok) return department.message;
  const defined = fromJson(FlowJsonColumn)?.items;
  if (!Array.isArray(defined)) return '流程表单配置有误，请联系管理员';
  const { ok, data } = await call(flowSteps(FlowId));
  if (!ok) return '获取流程审批人信息失败';
  const items = openItems(defined, department.data ?? {}, earlier);
  return { FlowId, items, steps: data?.data_list ?? [], start: data?.Approve?.ApproveId ?? 0 };
}

/** Chooses and starts a flow. When opened from a flow's detail, it edits that flow or submits it again. */
export function CreateFlow({ navigation, params }: ScreenProps<'CreateFlow'>) {
  const { isReSubmit, flowId, values, pageKey, reload } = params;
  useHeader({ title: isReSubmit ? '写流程' : '选择流程' });
  const types = useLoaded(() => call(flowTypes()));
  const groups: FlowTypeGroup[] = types.reply?.rows.filter(({ Flowlist }) => Flowlist?.length) ?? [];
  const [opened, setOpened] = useState<OpenFlow>();
  const [leaving, setLeaving] = useState<{ from?: string }>();

  const [open, opening] = useSingleFlight(async (flow: Flow) => {
    Toast.loading(QKI18n.get('Loading'));
    const read = await readFlow(flow, isReSubmit ? (values ?? {}) : undefined).finally(Toast.hide);
    if (typeof read === 'string') Toast.info(read);
    else setOpened(read);
  });
  const earlier = isReSubmit
    ? groups.flatMap(({ Flowlist = [] }) => Flowlist).find(({ FlowId }) => FlowId === flowId)
    : undefined;
  useEffect(() => {
    if (earlier) void open(earlier);
  }, [earlier, open]);

  // The screen closes after the form is unmounted, which would otherwise ask about unsaved changes.
  const leave = useEffectEvent(() => navigation.goBack(leaving?.from));
  useEffect(() => {
    if (leaving) leave();
  }, [leaving]);
  const sent = () => {
    setLeaving({ from: pageKey });
    // Reloads the lists and their counts. A detail screen does so itself when it closes.
    if (!isReSubmit) reload?.();
  };
  const close = () => (isReSubmit ? setLeaving({}) : setOpened(undefined));

  const content = () => {
    if (!types.reply) return <NotLoaded failed={types.failed} onRetry={types.reload} />;
    if (earlier) return <NotLoaded failed={!opening && !opened} onRetry={() => open(earlier)} />;
    if (isReSubmit || groups.length === 0) return <EmptyView first_title={isReSubmit ? '该流程已停用' : undefined} />;
    return (
      <Page scroll>
        {groups.map(({ FlowTypeId, FlowTypeName, Flowlist = [] }) => (
          <View key={FlowTypeId}>
            <Text role="heading" style={styles.type}>
              {FlowTypeName}
            </Text>
            <View style={styles.flows}>
              {Flowlist.filter(({ FlowName }) => !isTravelFlow(FlowName)).map((flow) => (
                <ArrowRow key={flow.FlowId} text={flow.FlowName} oneLine onPress={() => open(flow)} />
              ))}
            </View>
          </View>
        ))}
      </Page>
    );
  };
  return (
    <>
      {content()}
      {opened && !leaving && <FlowForm flow={opened} params={params} onSent={sent} onClose={close} />}
    </>
  );
}

const styles = StyleSheet.create({
  type: { margin: space.xs, marginBottom: space.s, fontSize: 14, color: tone.placeholder },
  flows: { overflow: 'hidden', borderRadius: radius.m, backgroundColor: QKColors.whiteBackground },
});
