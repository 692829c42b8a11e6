/*
 * Draws the fields for a login by text message: phone, captcha and code. All values and requests
 * belong to `mobile`, which the parent creates, so they outlast these fields. `second` decides
 * what is shown: at zero the captcha is there and a code can be sent; above zero the captcha is
 * hidden and the send button shows the number.
 */
import { useEffect, useRef } from 'react';
import { Image, StyleSheet, Text, type TextInput } from 'react-native';
import { Tap } from '@/common/controls/Tap';
import { useOnOpen } from '@/common/hooks/useOnOpen';
import { QKColors, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { loadable } from '@/platform/links';
import { LoginField } from './LoginField';
import type { useMobileLogin } from './useMobileLogin';

interface Props {
  mobile: ReturnType<typeof useMobileLogin>;
  /**
   * Called by enter in the phone and the code field. Enter in the captcha field requests the code
   * instead.
   */
  onSubmit: () => void;
}

export function MobileFields({ mobile, onSubmit }: Props) {
  const { isSending, second } = mobile;
  // With `second` at 42 the button is disabled and shows 42 after its text; at 0 it can be pressed
  // again, unless a request is still under way.
  const canSend = !isSending && !second;
  const codeField = useRef<TextInput>(null);
  // A boolean, so that the effect below doesn't run for every new number: 59 and 58 both give
  // true.
  const isCodeSent = second > 0;
  const { captchaAddress, loadCaptcha } = mobile;
  // Loading it when the login screen opened may have failed.
  useOnOpen(() => {
    // An address that is already there is kept. The user can still change the picture with a tap.
    if (!captchaAddress) loadCaptcha();
  });
  // Moves the user on to the code field once the code is sent. It also does so on mounting, if
  // `second` is still above zero from before.
  useEffect(() => {
    if (isCodeSent) codeField.current?.focus();
  }, [isCodeSent]);
  return (
    <>
      <LoginField
        icon="icons.icon_mobile"
        placeholder={QKI18n.get('acount_mobile')}
        value={mobile.phone}
        onChangeText={mobile.setPhone}
        maxLength={50}
        inputMode="tel"
        autoComplete="tel"
        onSubmitEditing={onSubmit}
      />
      {!second && (
        <LoginField
          placeholder={QKI18n.get('acount_image_code')}
          value={mobile.imageValidCode}
          onChangeText={mobile.setImageValidCode}
          maxLength={6}
          autoComplete="off"
          // Selects the text, since a new captcha may have been loaded: typing replaces the old characters.
          selectTextOnFocus
          onSubmitEditing={mobile.sendCode}
          right={
            <Tap aria-label="换一张图形验证码" style={styles.captcha} onPress={mobile.changeCaptcha}>
              {captchaAddress ? (
                <Image source={{ uri: loadable(captchaAddress) }} style={StyleSheet.absoluteFill} />
              ) : (
                <Text style={styles.sendText}>点击获取</Text>
              )}
            </Tap>
          }
        />
      )}
      <LoginField
        ref={codeField}
        placeholder={QKI18n.get('acount_mobileCode')}
        value={mobile.validateCode}
        onChangeText={mobile.setValidateCode}
        maxLength={6}
        inputMode="numeric"
        autoComplete="one-time-code"
        onSubmitEditing={onSubmit}
        right={
          <Tap disabled={!canSend} style={styles.send} onPress={mobile.sendCode}>
            <Text style={[styles.sendText, !canSend && styles.waiting]}>
              {second ? `${QKI18n.get('resend_Message_Code')} ${second}` : QKI18n.get('acount_SendCode')}
            </Text>
          </Tap>
        }
      />
    </>
  );
}

/**
 * The picture fills its frame absolutely and adds no size of its own, so the frame needs a fixed
 * width and height. The minimum width of `send` keeps the code field from changing its width
 * between short texts.
 */
const styles = StyleSheet.create({
  captcha: {
    width: 104,
    height: 40,
    marginHorizontal: 6,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: QKColors.splitlineColor,
    borderRadius: 6,
  },
  send: { height: '100%', minWidth: 110, paddingHorizontal: space.m, alignItems: 'center', justifyContent: 'center' },
  sendText: { fontSize: 14, color: QKColors.AppMainColor },
  waiting: { color: tone.placeholder },
});
