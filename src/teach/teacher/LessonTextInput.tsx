/*
 * Lets a teacher write one text of a lesson, either its objectives or its exercises. Both exported
 * screens hand their route parameters to one shared form, which starts from the text in the lesson
 * record and posts the new text under the same field name.
 */
import { useRef } from 'react';
import { Page, QKButton } from '@/common/controls';
import { useForm } from '@/common/form';
import type { ScreenProps } from '@/common/navigation';
import { postTeacherUpdateScheduleInfo } from '@/core/actions/teach';
import type { TeachRecord } from '@/core/store/teachRecords';
import { QKI18n } from '@/core/text';
import { WordCountInput } from './WordCountInput';

/**
 * Counted from sending, not from the reply. After a reply that took 500 ms the screen stays for
 * another 1500 ms; after one that took 3 s the delay is negative and the timer fires at once.
 */
const BACK_AFTER_MS = 2000;

interface Props {
  lesson: TeachRecord;
  reload: () => void;
  /**
   * Serves both as the key read from the lesson and as the field name in the post.
   */
  field: 'objectives' | 'exercises';
  placeholder: string;
}

function LessonTextInput({ lesson, reload, field, placeholder }: Props) {
  // A ref, because setting the time needs no new render.
  const sentAt = useRef(0);
  const form = useForm({
    start: { content: lesson[field] ?? '' },
    // Refuses just the empty text; spaces alone pass.
    missing: ({ content }) => content === '' && (['content', 'Please_fill_in_the_content'] as const),
    save: ({ content }) => {
      sentAt.current = Date.now();
      return postTeacherUpdateScheduleInfo(lesson.teach_schedule_id, field, content);
    },
    done: '保存成功',
    stays: true,
    // `close` does nothing if the teacher has already left the screen.
    saved: () => void setTimeout(close, sentAt.current + BACK_AFTER_MS - Date.now()),
    unsure: reload,
  });
  // `saved` above may name `close` before this line, since it runs after a save, when the constant
  // has long been set.
  const close: () => void = form.close;
  return (
    <Page scroll>
      {/* Stays disabled after a successful save: text typed before the screen closes would be lost. */}
      <WordCountInput {...form.text('content')} editable={!form.saving} placeholder={QKI18n.get(placeholder)} />
      <QKButton caption={QKI18n.get('ok')} loading={form.saving} onPress={form.submit} />
    </Page>
  );
}

export const TeacherObjectivesInput = ({ params }: ScreenProps<'TeacherObjectivesInput'>) => (
  <LessonTextInput
    lesson={params.scheduleInfo}
    reload={params.reload}
    field="objectives"
    placeholder="Please_fill_in_the_learning_objectives"
  />
);

export const TeacherExercisesInput = ({ params }: ScreenProps<'TeacherExercisesInput'>) => (
  <LessonTextInput
    lesson={params.scheduleInfo}
    reload={params.reload}
    field="exercises"
    placeholder="Please_fill_homework"
  />
);
