/*
 * Edits the pictures that a lesson keeps as JSON in its `Description`, below a summary of who
 * attended. The form holds the list: uploads, removals and the featured mark all change it through
 * `form.set`, and the lesson gets it only on saving. Saving is blocked while an upload runs, since
 * its picture isn't in the list yet. After a save the timetable is told first, then the screen
 * closes with a short delay.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card, Page } from '@/common/controls';
import { Toast } from '@/common/dialog';
import { useForm } from '@/common/form';
import { BarButton, ScreenBar } from '@/common/header';
import { PhotoGrid, previewPhoto, usePhotos } from '@/common/media';
import type { ScreenProps } from '@/common/navigation';
import { tone } from '@/common/theme';
import { jsonList } from '@/core/utils/values';
import { apiSavePerformance } from '../operations';
import { type ClassPhoto, lessonUploads, type ScheduleStudent, setActivePhoto, statusNames, statusOf } from './lesson';
import { FeaturedMark, LessonBlock, Pending, StudentChips } from './lessonParts';
import { useLessonStudents } from './useLessonStudents';

/**
 * Used for both the toast and the delay before closing, so that the mask lasts as long as the
 * screen does.
 */
const READ_SECONDS = 1;

/**
 * Without a name for the status the brackets are left out too, so the chip shows just the
 * student's name.
 */
function chipOf(student: ScheduleStudent) {
  const status = statusNames[statusOf(student)];
  return { key: student.StudentID, text: `${student.RealName ?? ''}${status ? `(${status})` : ''}` };
}

/** The pictures of a past lesson. */
export function ClassPerformance({
  params: { TeachClassInfo: lesson, viewCallback },
}: ScreenProps<'classPerformance'>) {
  const students = useLessonStudents(lesson);
  // Also called when a save got no answer: the server may have stored the pictures, so the
  // timetable has to look again.
  const tellTimetable = () => viewCallback?.({ is_change: true });
  // Sends the whole list, not the changes, into the field that `start` reads.
  const savePerformance = ({ photos }: { photos: ClassPhoto[] }) =>
    apiSavePerformance({ TeachScheduleID: lesson.schedule_id, Description: JSON.stringify(photos) });
  const form = useForm({
    start: () => ({ photos: jsonList<ClassPhoto>(lesson.Description) }),
    // Yields the message or false. An empty list is refused, so the last picture can be replaced
    // but not removed for good.
    missing: ({ photos }) => photos.length === 0 && '请上传课堂表现图片',
    save: savePerformance,
    stays: true,
    // Can use `form` although it is still being defined here, because it runs only after a save.
    saved: () => {
      tellTimetable();
      setTimeout(form.close, READ_SECONDS * 1000);
      // Covers the screen until it closes: a photo that is added meanwhile would be lost.
      Toast.success('保存成功', { seconds: READ_SECONDS, mask: true });
    },
    unsure: tellTimetable,
  });
  const { photos } = form.values;
  // State without a setter, to keep the answer of the first render. A lesson that opens with
  // pictures shows them large, in one column; one that opens empty keeps its three columns while
  // pictures are added, so the layout doesn't jump.
  const [isLarge] = useState(photos.length > 0);
  const uploads = usePhotos<ClassPhoto>({
    ...lessonUploads,
    photos,
    hold: form.hold,
    onChange: (next) => form.set({ photos: next }),
  });
  // A fraction: 0.4 fills 40% of the track. `??` lets a share of 0 count, so the track appears as
  // soon as an upload starts, and after a stop the bar stays where it was.
  const share = uploads.progress?.share ?? uploads.stoppedAt;

  return (
    <Page
      scroll
      bar={
        <ScreenBar
          title="课堂表现"
          left={<BarButton title="取消" onPress={form.cancel} />}
          right={<BarButton title="保存" disabled={form.saving || !!uploads.progress} onPress={form.submit} />}
        />
      }
    >
      <LessonBlock title="学员签到情况" lesson={lesson}>
        <StudentChips chips={students.rows.map(chipOf)} />
        <Pending load={students} />
      </LessonBlock>
      <Card title="上传课堂图片">
        {share !== undefined && (
          <View style={styles.track}>
            <View style={[styles.arrived, { width: `${share * 100}%` }]} />
          </View>
        )}
        <PhotoGrid
          photos={photos}
          columns={3}
          {...(isLarge && { columns: 1, aspect: 1.7, picture: ({ fullUrl }: ClassPhoto) => fullUrl })}
          over={({ essence }, index) => (
            <FeaturedMark essence={essence} onPress={() => form.set({ photos: setActivePhoto(photos, index) })} />
          )}
          progress={uploads.progress}
          onPress={(photo) => previewPhoto(photo, uploads.remove)}
          onRemove={uploads.remove}
          onAdd={() => void uploads.add()}
        />
      </Card>
    </Page>
  );
}

const styles = StyleSheet.create({
  track: { height: 3, backgroundColor: tone.pressed },
  arrived: { height: 3, backgroundColor: tone.brand },
});
