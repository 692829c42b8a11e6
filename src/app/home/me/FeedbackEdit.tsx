/*
 * Collects feedback with a type, a text and photos, sends it, and then shows a page of thanks. The
 * form's `id` ties everything together: it marks which form was tried, which was stored, and which
 * record a repeated request belongs to. `submit` waits up to 30 seconds before another attempt is
 * allowed, but it still accepts an answer that comes later. Starting again replaces the whole
 * form, and the new id resets the errors and the sent state without further steps.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Page, QKButton } from '@/common/controls';
import { holdScreen, QKToast, SecondTapGuard, type ToastFunctions } from '@/common/dialog';
import { FieldFrame, FieldGroup, FormField } from '@/common/form';
import { useUnsaved } from '@/common/hooks';
import { addPhotos, PhotoGrid } from '@/common/media';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { saveFeedback } from '@/core/actions/other';
import type { UploadedFile } from '@/core/media';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { guid } from '@/core/utils/values';
import { type FeedbackForm, feedbackRecord, feedbackTypes, MOST_PHOTOS, withPhoto } from './feedback';

const LONGEST_WAIT_S = 30;
/**
 * Time for an answer that arrives just as the loading toast closes. One that comes after 30.1
 * seconds is in time for the check at 30.3, so no timeout is reported.
 */
const GRACE_MS = 300;

const emptyForm = (): FeedbackForm => ({ id: guid(), type: '', text: '', photos: [] });
const NO_TEXT = '请输入反馈详情';
const NO_TYPE = '请选择一个反馈类型';

/** The form for feedback to the decision committee. */
export function FeedbackEdit() {
  // The function itself is passed, not its result, so that React creates the first form and its id
  // once instead of on each render.
  const [form, setForm] = useState(emptyForm);
  const [sentId, setSentId] = useState<string>();
  // The form that the user last tried to send. Errors show for this id alone, so a fresh form
  // starts without them.
  const [triedId, setTriedId] = useState<string>();
  const toast = useRef<ToastFunctions>(null);
  // The time in milliseconds until which another attempt is ignored, 0 when nothing is pending. A
  // ref takes effect at once, so a second tap before the next render is stopped as well.
  const waitsUntil = useRef(0);
  // A response can come long after "提交超时". It only applies to the form that was sent, not to a new one.
  const sent = sentId === form.id;
  // Once stored, the form still holds its text but no longer counts as unsaved.
  useUnsaved(!sent && Boolean(form.type || form.text || form.photos.length));
  const change = (changes: Partial<FeedbackForm>) => setForm((before) => ({ ...before, ...changes }));

  const addPhoto = async (tapped?: number) => {
    const [photo] = await addPhotos<UploadedFile>({ functionType: 'OtherFiles' });
    // Builds on the state at this moment, since the user may have typed while the photo was being
    // added. If no photo comes back, the form is unchanged.
    if (photo) setForm((before) => ({ ...before, photos: withPhoto(before.photos, photo, tapped) }));
  };

  // Names one problem at a time, the text before the type. `errorOf` compares against it, so just
  // the field concerned is marked.
  const missing = (!form.text && NO_TEXT) || (!form.type && NO_TYPE);
  const errorOf = (words: string) => (triedId === form.id && missing === words ? words : undefined);

  const submit = async () => {
    const say = (key: string) => toast.current?.info(QKI18n.get(key));
    setTriedId(form.id);
    if (missing) return say(missing);
    // After the timeout, it can be sent again. The id stays the same, so that the server stores it only once.
    if (Date.now() < waitsUntil.current) return;
    // Kept in a local variable too, so that this attempt can later tell whether the deadline is
    // still its own.
    const until = Date.now() + LONGEST_WAIT_S * 1000;
    waitsUntil.current = until;
    let answered = false;
    // Runs when the loading toast closes, for whatever reason. The check is made inside the timer,
    // so an answer that arrived by then keeps it quiet.
    const late = () => setTimeout(() => answered || say('提交超时'), GRACE_MS);
    toast.current?.loading(QKI18n.get('Posting'), { seconds: LONGEST_WAIT_S, onClose: late, mask: false });
    const request = call(saveFeedback(feedbackRecord(form)));
    // Holds the screen until the answer or for 30 seconds, whichever is first. Without the race, a
    // request that is never answered would hold it for good. It is not awaited, as the answer is
    // handled below.
    void holdScreen(Promise.race([request, new Promise((over) => setTimeout(over, LONGEST_WAIT_S * 1000))]));
    const { ok, message } = await request;
    // Has to come before the toast is replaced or hidden, since closing it can start `late`.
    answered = true;
    // A late answer must not end the wait of a newer attempt. If the first ran until second 30 and
    // the second runs until 61, an answer to the first at 40 leaves 61 in place.
    if (waitsUntil.current === until) waitsUntil.current = 0;
    if (!ok) return say(message);
    toast.current?.hide();
    // `form` is the one from the render in which the button was pressed, so this is the id that
    // was sent, even if a new form is open by now.
    setSentId(form.id);
  };

  if (sent) return <Sent onAgain={() => setForm(emptyForm())} />;
  return (
    <Page scroll foot={<QKButton caption="提交" onPress={submit} />}>
      <FieldGroup>
        <FormField
          type="selectPicker"
          isNeed
          textTitle="反馈类型"
          placeholderText="请选择反馈类型"
          error={errorOf(NO_TYPE)}
          data={feedbackTypes}
          value={form.type ? [form.type] : []}
          onOk={([type]: string[]) => change({ type })}
        />
        <FormField
          type="textArea"
          isNeed
          textTitle="反馈详情"
          placeholderText="请输入反馈详情…"
          error={errorOf(NO_TEXT)}
          maxLength={200}
          value={form.text}
          onChangeText={(text: string) => change({ text })}
        />
        <FieldFrame title="图片">
          <PhotoGrid
            photos={form.photos}
            columns={3}
            style={styles.photos}
            onPress={(_, index) => addPhoto(index)}
            onAdd={form.photos.length < MOST_PHOTOS ? () => addPhoto() : undefined}
            onRemove={({ thumb_fullUrl }) =>
              change({ photos: form.photos.filter((photo) => photo.thumb_fullUrl !== thumb_fullUrl) })
            }
          />
        </FieldFrame>
      </FieldGroup>
      <QKToast ref={toast} />
    </Page>
  );
}

/**
 * Has no state of its own. `onAgain` makes the parent create an empty form, whose new id differs
 * from `sentId`, and that brings the form back in place of this page.
 */
const Sent = ({ onAgain }: { onAgain: () => void }) => (
  <Page
    white
    foot={
      <>
        <QKButton caption="继续反馈" onPress={onAgain} />
        <SecondTapGuard />
      </>
    }
  >
    <View style={styles.sent}>
      <Picture name="art.done" size={160} />
      <Text style={styles.sentTitle}>提交成功</Text>
      <Text style={styles.sentText}>感谢您的反馈，我们会及时跟进，谢谢！</Text>
    </View>
  </Page>
);

const styles = StyleSheet.create({
  photos: { marginVertical: space.s },
  sent: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: space.xl },
  sentTitle: { marginTop: space.l, fontSize: 18, color: QKColors.default_color },
  sentText: { marginTop: space.s, fontSize: 14, lineHeight: 20, color: tone.placeholder, textAlign: 'center' },
});
