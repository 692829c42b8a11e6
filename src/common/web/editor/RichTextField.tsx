import { use, useRef, useState } from 'react';
import { Platform, Pressable, StyleSheet, View } from 'react-native';
import { MakeRoom } from '@/common/controls/Page';
import { FieldFrame } from '@/common/form/FieldFrame';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { EditorFrame } from './EditorFrame';
import { type EditorEvent, type EditorFrameHandle, editorPage } from './editorPage';
import { StickyBar } from './StickyBar';

const tools = {
  keyboard: '键盘',
  bold: '加粗',
  underline: '下划线',
  insertUnorderedList: '项目符号',
  insertOrderedList: '编号',
  indent: '增加缩进',
  outdent: '减少缩进',
  justifyLeft: '左对齐',
  justifyCenter: '居中',
  justifyRight: '右对齐',
} as const;
const commands = Object.keys(tools) as (keyof typeof tools)[];

/** The minimum height, to have space for writing. */
const LEAST_HEIGHT = 260;

/** In browsers, a click on a button would take the focus and the selection from the text. */
const keepsFocus = { onMouseDown: (event: { preventDefault(): void }) => event.preventDefault() };

interface Props {
  title: string;
  required?: boolean;
  /** The error beside the field. */
  message?: string;
  placeholder: string;
  /** Only read on mount. `onChange` is not called, and the text not changed in any way, until the user edits it. */
  startHtml: string;
  onChange: (html: string) => void;
  onFocus?: () => void;
}

/** A rich text editor with a toolbar, for notices, mails and memos. As high as its text. */
export function RichTextField({ title, required, message, placeholder, startHtml, onChange, onFocus }: Props) {
  const [page] = useState(() => editorPage({ html: startHtml, placeholder, formats: commands, least: LEAST_HEIGHT }));
  const [height, setHeight] = useState(LEAST_HEIGHT);
  const [active, setActive] = useState<string[]>([]);
  const frame = useRef<EditorFrameHandle>(null);
  const makeRoom = use(MakeRoom);

  const hear = (text: string) => {
    const event: EditorEvent = JSON.parse(text);
    if (event.type === 'change') onChange(event.html);
    if (event.type === 'height') setHeight(Math.max(LEAST_HEIGHT, event.height));
    if (event.type === 'formats') setActive(event.active);
    if (event.type === 'focus') onFocus?.();
    if (event.type === 'focus' && Platform.OS === 'ios') makeRoom();
  };

  const toolbar = (
    <View style={styles.ground}>
      <View role="toolbar" style={styles.toolbar} {...keepsFocus}>
        {commands.map((command) => {
          const isOn = active.includes(command);
          return (
            <Pressable
              key={command}
              role="button"
              aria-label={tools[command]}
              hitSlop={{ top: 4, bottom: 4 }}
              onPress={() => frame.current?.run(command)}
              style={({ pressed }) => [styles.tool, isOn && styles.on, pressed && styles.pressed]}
            >
              <Picture name={`editor.${command}`} style={isOn && { tintColor: tone.brand }} />
            </Pressable>
          );
        })}
      </View>
    </View>
  );
  return (
    <FieldFrame title={title} required={required} message={message}>
      <StickyBar bar={toolbar}>
        <EditorFrame ref={frame} page={page} name={title} height={height} onMessage={hear} />
      </StickyBar>
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  // Hides the text that scrolls below it.
  ground: { paddingTop: space.s, backgroundColor: QKColors.whiteBackground },
  toolbar: { flexDirection: 'row', borderRadius: radius.m, backgroundColor: tone.field },
  tool: { flex: 1, height: 38, alignItems: 'center', justifyContent: 'center', borderRadius: radius.m },
  on: { backgroundColor: tone.brandSoft },
  pressed: { backgroundColor: tone.pressed },
});
