import { StyleSheet, Text, View } from 'react-native';
import { Tap } from '@/common/controls';
import { openDocument } from '@/common/media';
import { useNavigation } from '@/common/navigation';
import { Picture, radius, space, tone } from '@/common/theme';
import { look } from '../parts/look';
import type { Attachment } from './letter';

interface Props {
  files: Attachment[];
  onRemove?: (file: Attachment) => void;
}

export function AttachmentLines({ files, onRemove }: Props) {
  const navigation = useNavigation();
  return files.map((file, index) => (
    <View key={file.RelativeUrl ?? index} style={styles.file}>
      <Tap
        style={[look.line, styles.name]}
        onPress={() => openDocument(navigation, { name: file.FileName, type: file.DocType ?? '', url: file.url ?? '' })}
      >
        <Picture name="office.attachment" />
        <Text style={[look.text, look.fills]} numberOfLines={1}>
          {file.FileName}
        </Text>
      </Tap>
      {onRemove && (
        <Tap aria-label={`删除 ${file.FileName}`} style={styles.remove} onPress={() => onRemove(file)}>
          <Picture name="icons.close" size={16} />
        </Tap>
      )}
    </View>
  ));
}

const styles = StyleSheet.create({
  file: { flexDirection: 'row', marginTop: space.xs, borderRadius: radius.m, backgroundColor: tone.field },
  name: { flex: 1, minHeight: 44, paddingHorizontal: space.m },
  remove: { width: 44, alignItems: 'center', justifyContent: 'center' },
});
