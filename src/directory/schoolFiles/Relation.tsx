import { View } from 'react-native';
import { Card, FactLine, StatusTag } from '@/common/controls';
import { PagedListView, usePagedList } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { call } from '@/core/operation';
import { relatedSchools } from './operations';
import { listEnd } from './school';

interface RelatedSchool {
  Organization?: { OrganizationName?: string };
  /** Its relation to the school whose file is open. */
  Releation?: string;
  organizationMaster?: { RealName?: string; Telphone?: string }[];
  CourseInfo?: { CourseName?: string }[];
}

/** The schools above and below a member school in the franchise. */
export function Relation({ params: { orgId } }: ScreenProps<'Relation'>) {
  const schools = usePagedList<RelatedSchool>({
    load: async () => {
      const reply = await call(relatedSchools(orgId));
      return { ...reply, rows: reply.data?.ListObj ?? [] };
    },
    pageSize: Number.POSITIVE_INFINITY,
    readOnly: true,
  });
  return (
    <PagedListView list={schools} allLoadedText={listEnd}>
      {({ Organization, Releation, organizationMaster = [], CourseInfo = [] }) => (
        <Card
          inList
          title={`盟校：${Organization?.OrganizationName ?? ''}`}
          right={!!Releation && <StatusTag text={Releation} look="brand" />}
        >
          <View>
            {organizationMaster.map(({ RealName, Telphone }) => (
              <View key={`${RealName} ${Telphone}`}>
                <FactLine label="校长：" value={RealName} />
                <FactLine label="电话：" value={Telphone} />
              </View>
            ))}
            <FactLine label="课程：" value={CourseInfo.flatMap(({ CourseName }) => CourseName || []).join('，')} />
          </View>
        </Card>
      )}
    </PagedListView>
  );
}
