/*
 * Loads the department tree once and shows the page of one department, with a sliding panel for
 * switching. The selection lives in DepartmentBrowser: the header button opens the panel, the
 * panel reports a node, and PageOf picks the layout that suits its kind. Until the user chooses,
 * the first node of the reply is shown.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card, Page } from '@/common/controls';
import { SecondTapGuard } from '@/common/dialog';
import { BarButton } from '@/common/header';
import { useLoaded } from '@/common/hooks';
import { EmptyView, NotLoaded } from '@/common/list';
import { useHeader, useNavigation } from '@/common/navigation';
import { Picture } from '@/common/theme';
import { type Department, type DepartmentNode, departmentListQuery } from '@/core/actions/organisation';
import { call } from '@/core/operation';
import { DepartmentPage } from './DepartmentOther';
import { MemberCards } from './MemberCards';
import { Heading, Passage } from './parts';
import { TreePanel } from './TreePanel';
import { HEAD, isSelectable, kindOf, ORDINARY } from './tree';

/**
 * Takes the first person of the department as its head. With a missing or empty list both passages
 * simply get no text.
 */
function HeadPage({ department: { DepartmentName, DepartmentUserList } }: { department: Department }) {
  const head = DepartmentUserList?.[0];
  return (
    <Page scroll>
      <Heading title={DepartmentName} />
      <Card>
        <Picture name="art.img_person" style={styles.banner} />
        <Passage title="电子邮箱" text={head?.Email} />
        <Passage title="个人简介" text={head?.DutyDescribe} />
      </Card>
    </Page>
  );
}

/**
 * The kind decides the layout, and the order matters: ordinary and head departments are shown
 * without asking isSelectable. Any other kind must be selectable to appear as member cards;
 * otherwise the page stays blank.
 */
function PageOf({ node }: { node: DepartmentNode }) {
  const { Department: department, Child } = node;
  if (!department) return null;
  if (kindOf(department) === ORDINARY) return <DepartmentPage department={department} />;
  if (kindOf(department) === HEAD) return <HeadPage department={department} />;
  return isSelectable(node) ? <MemberCards department={department} departmentChild={Child} /> : null;
}

/** The departments of headquarters, shown one at a time. */
export function DepartmentBrowser() {
  const navigation = useNavigation();
  const { reply, failed, reload } = useLoaded(() => call(departmentListQuery(1, 1, 99, true)));
  const [chosen, setChosen] = useState<DepartmentNode>();
  const [open, setOpen] = useState(false);
  // Derived on each render instead of being stored, so the first department appears as soon as the
  // reply is there. TreePanel marks the current row by object identity, so this must stay a node
  // from the reply, not a copy.
  const selected: DepartmentNode | undefined = chosen ?? reply?.rows[0];
  useHeader({
    headerRight: () => (
      <>
        <BarButton
          title="人事组织结构表"
          icon="icons.nav_structural_table"
          onPress={() => navigation.navigate('departmentDemo7')}
        />
        <BarButton title="部门切换" disabled={!selected} onPress={() => setOpen(!open)} />
      </>
    ),
  });
  // These early returns have to stay below the hooks, which must run in the same order on every
  // render.
  if (!reply) return <NotLoaded failed={failed} onRetry={reload} />;
  if (!selected) return <EmptyView />;
  return (
    <View style={styles.page}>
      <PageOf key={selected.Department?.DepartmentID} node={selected} />
      <TreePanel
        nodes={reply.rows}
        selected={selected}
        open={open}
        onSelect={(node) => {
          // A different DepartmentID changes the key of the page, so it mounts afresh and loads
          // its own members instead of keeping those of the previous department. The guard is
          // keyed in the same way.
          setChosen(node);
          setOpen(false);
        }}
      />
      <SecondTapGuard key={`guard ${selected.Department?.DepartmentID}`} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  banner: { alignSelf: 'center', width: 200, height: 150 },
});
