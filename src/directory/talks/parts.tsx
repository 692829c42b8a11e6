import { StyleSheet, Text, View } from 'react-native';
import { FactLine, ItemCard, Tap } from '@/common/controls';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { showDate } from '@/core/utils/dates';
import type { Talk } from './talk';

/** The icons by kind of person; others have none. */
const pictured: Record<string, 'level' | 'province' | 'city' | 'school' | 'other' | undefined> = {
  一级: 'level',
  省会长: 'province',
  市会长: 'city',
  盟校: 'school',
  其他: 'other',
};

interface TabsProps {
  targets: string[];
  /** Empty for all. */
  value: string;
  onChange: (target: string) => void;
}

export const TargetTabs = ({ targets, value, onChange }: TabsProps) => (
  <View role="tablist" style={styles.tabs}>
    {[...targets, ''].map((target) => {
      const icon = target ? pictured[target] : 'all';
      const selected = target === value;
      return (
        <Tap
          key={target}
          role="tab"
          aria-selected={selected}
          style={[styles.tab, selected && styles.selected]}
          onPress={() => onChange(target)}
        >
          {icon && <Picture name={`icons.tags_${icon}`} size={26} />}
          <Text style={[styles.target, selected && styles.selectedTarget]} numberOfLines={1}>
            {target || '全部'}
          </Text>
        </Tap>
      );
    })}
  </View>
);

export function TalkCard({ talk, withTarget, onPress }: { talk: Talk; withTarget: boolean; onPress: () => void }) {
  const badge = pictured[talk.CommunicationTarget ?? ''];
  return (
    <ItemCard
      onTouch={onPress}
      renderHeader={() => (
        <View style={styles.line}>
          <Text style={styles.date}>{showDate(talk.CommonDate, true)}</Text>
          {withTarget && badge && (
            <>
              <Picture name={`icons.badges_${badge}`} size={20} />
              <Text style={styles.target}>{talk.CommunicationTarget}</Text>
            </>
          )}
        </View>
      )}
      renderBody={() => (
        <>
          <View style={styles.pair}>
            <FactLine label="回访人：" value={talk.Creater} />
            <FactLine label="校长：" value={talk.OrganizationPrincipal} />
          </View>
          <FactLine label="盟校：" value={talk.OrganizationName} />
          <FactLine label="内容：" value={talk.CommonRecord} lines={3} />
        </>
      )}
    />
  );
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', flexWrap: 'wrap', padding: space.s, backgroundColor: QKColors.whiteBackground },
  tab: {
    width: '16.66%',
    minHeight: 56,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    borderRadius: radius.m,
  },
  selected: { backgroundColor: tone.brandSoft },
  target: { fontSize: 13, color: QKColors.default },
  selectedTarget: { fontWeight: '600', color: tone.brand },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  date: { flex: 1, fontSize: 16, fontWeight: '600', color: QKColors.default_color },
  pair: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.xl },
});
