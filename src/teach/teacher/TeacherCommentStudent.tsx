/*
 * Edits the teacher's comment on one student, together with its pictures and videos. The two take
 * separate paths: the text stays in the form until the button is pressed, while chosen files go to
 * `doUploadV2` at once and removals are sent after a confirmation. The attachments on display come
 * from the stored overview and the upload state from `usePending`, not from the form. Once the
 * text is saved, the lessons are refreshed and the comment is shared with the other students who
 * were ticked.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Avatar, Card, Page, QKButton, Tap } from '@/common/controls';
import { actionSheet, confirm, send } from '@/common/dialog';
import { useForm } from '@/common/form';
import { useSingleFlight } from '@/common/hooks';
import { compressed, pickPhoto } from '@/common/media';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { Picture, space, tone } from '@/common/theme';
import type { StudentTeachRecord, TeachRecordDetail } from '@/core/store/teachRecords';
import { QKI18n } from '@/core/text';
import { postTeacherEval, removeTeachRecordDetail } from '../operations';
import { Attachments } from '../parts/Attachments';
import { text } from '../parts/look';
import { Waiting } from '../parts/Waiting';
import { nameOf } from '../rules';
import { useStoredOverview } from '../stored';
import { usePending } from './commentQueue';
import { doUploadV2, refreshLessons, shareWith } from './commentUploads';
import { cornerMark } from './sections';
import { WordCountInput } from './WordCountInput';

/** The most files that phones allow to select at once. */
const most = 99;
/**
 * Pairs a text key for the menu with the options for `pickPhoto`. The order counts, because the
 * index chosen in the menu is used to look up the source here.
 */
const sources = [
  ['Select_local_video', { source: 'album', media: 'video', most }],
  ['Select_local_photo', { ...compressed, source: 'album', media: 'photo', most }],
  ['take_photo', { ...compressed, source: 'camera' }],
] as const;

/**
 * Resolves to the picked files, or to an empty list if the menu is cancelled. "cancel" is the
 * fourth option, so its index 3 has no entry in `sources` and the picker isn't opened.
 */
async function pickFiles(onChosen: (count: number) => void) {
  const options = [...sources.map(([key]) => key), 'cancel'].map((key) => QKI18n.get(key));
  const source = sources[await actionSheet({ title: QKI18n.get('Upload_pictures_or_videos'), options })];
  return source ? pickPhoto({ ...source[1], onChosen }) : [];
}

/** The form for a teacher's comment on one student. Pictures and videos are saved as soon as they are uploaded. */
export function TeacherCommentStudent({
  params: { studentDetail, allStudents, reload },
}: ScreenProps<'TeacherCommentStudent'>) {
  // Identifies this student's record in the lesson: it finds the stored record, selects the
  // pending uploads and keeps the student out of the list for sharing.
  const id = studentDetail.teach_record_id;
  const overview = useStoredOverview(studentDetail.teach_schedule_id);
  // Read from the store because the route parameters keep the record as it was when the screen
  // opened, without files added or removed since.
  const stored = overview?.student_teach_records.find((student) => student.teach_record_id === id);
  const { progress, waiting } = usePending(id);
  useHeader({ title: nameOf(studentDetail) });

  // An old comment of nothing but white space starts as an empty text; any other comment keeps its
  // spaces.
  const written = studentDetail.teacher_evaluate_content ?? '';
  const form = useForm({
    start: { evalContent: written.trim() ? written : '', chooseStudentIDs: [] as string[] },
    save: ({ evalContent }) => postTeacherEval(studentDetail, evalContent),
    done: '保存成功',
    // Runs after a successful save. The chosen values are `teach_record_id`s, and without a ticked
    // student nothing is shared.
    saved: (_reply, { chooseStudentIDs }) => {
      refreshLessons();
      if (chooseStudentIDs.length > 0) shareWith(studentDetail, chooseStudentIDs);
    },
    unsure: reload,
  });
  // `doUploadV2` receives the number of files as soon as they are chosen, and a promise for the
  // files themselves. The callback can use `files` because `pickFiles` first waits for the menu,
  // by which time the constant is set. Just the picking is awaited here, not the upload.
  const [add] = useSingleFlight(async () => {
    const files = pickFiles((count) => doUploadV2(studentDetail, count, files));
    await files;
  });
  // Sends nothing unless the teacher confirms. Without an answer it is unknown whether the file
  // was deleted, so the data is loaded again.
  const [removeAttachment] = useSingleFlight(async ({ detail_id }: TeachRecordDetail) => {
    const question = { title: QKI18n.get('Please_confirm'), message: QKI18n.get('Are_sure_delete'), destructive: true };
    if (!(await confirm(question))) return;
    const { unanswered } = await send(removeTeachRecordDetail(studentDetail, detail_id));
    if (unanswered) reload();
  });
  // Has to stay below the hooks, which React needs in the same order on each render.
  if (!stored) return <Waiting />;

  // An empty text closes the screen without a post, so `saved` doesn't run and nothing is shared.
  // Files don't depend on this button.
  const saveEvalConent = () => (form.values.evalContent === '' ? form.close() : form.submit());
  const others = allStudents.filter((student) => student.teach_record_id !== id);
  const foot = (
    <View style={styles.foot}>
      {others.length > 0 && (
        <OtherStudents
          students={others}
          chosen={form.values.chooseStudentIDs}
          onChange={(chooseStudentIDs) => form.set({ chooseStudentIDs })}
        />
      )}
      <QKButton caption={QKI18n.get('Save_comments')} loading={form.saving} onPress={saveEvalConent} />
    </View>
  );
  return (
    <Page scroll foot={foot}>
      <WordCountInput {...form.text('evalContent')} placeholder={QKI18n.get('motivation')} />
      <Card>
        <Attachments
          items={stored.attachments_khdp}
          columns={4}
          progress={progress}
          waiting={waiting}
          onAdd={() => void add()}
          onRemove={removeAttachment}
        />
      </Card>
    </Page>
  );
}

interface OthersProps {
  students: StudentTeachRecord[];
  chosen: string[];
  onChange: (chosen: string[]) => void;
}

/**
 * Keeps no ticks itself; they live in the form as `chooseStudentIDs`. A tap passes a new array to
 * `onChange`: with a and b chosen, tapping a gives [b], and tapping c gives [a, b, c].
 */
const OtherStudents = ({ students, chosen, onChange }: OthersProps) => (
  <>
    <Text style={text.beside}>{QKI18n.get('Check_for_students')}</Text>
    <ScrollView horizontal keyboardShouldPersistTaps="handled">
      {students.map((student) => {
        const id = student.teach_record_id;
        const ticked = chosen.includes(id);
        return (
          <Tap
            key={id}
            role="checkbox"
            aria-checked={ticked}
            style={styles.student}
            onPress={() => onChange(ticked ? chosen.filter((other) => other !== id) : [...chosen, id])}
          >
            <View>
              <Avatar name={nameOf(student)} picture={student.student_info?.icon} color={tone.person} />
              <Picture name={ticked ? 'teach.ico_choice' : 'teach.ico_choice_none'} size={18} style={cornerMark} />
            </View>
            <Text style={text.beside} numberOfLines={1}>
              {nameOf(student)}
            </Text>
          </Tap>
        );
      })}
    </ScrollView>
  </>
);

const styles = StyleSheet.create({
  foot: { flex: 1, gap: space.s },
  student: { width: 64, alignItems: 'center', gap: space.xs, paddingVertical: space.xs },
});
