/*
 * Holds the fields of the form and takes the user from the captcha to the login. A picture is
 * loaded on mount, and its ID is sent with the user's solution when a message is requested. An
 * accepted request starts a countdown that blocks further ones and loads a new picture at its end;
 * a refused request loads one immediately.
 */
import { useCallback, useEffect, useState } from 'react';
import { Toast } from '@/common/dialog';
import { useLatest } from '@/common/hooks/useLatest';
import { loginByMobileCode, readImageValidCode, sendMobileCode } from '@/core/actions/user';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { isValidMobile } from '@/core/utils/checks';
import { tell } from './tell';

const RESEND_SECONDS = 60;

/** The login with a code from a text message. To request one, the user must solve a captcha. */
export function useMobileLogin() {
  const [phone, setPhone] = useState('');
  const [imageValidCode, setImageValidCode] = useState('');
  const [validateCode, setValidateCode] = useState('');
  const [captcha, setCaptcha] = useState({ ValidID: '', ValidCodeUrl: '' });
  const [isSending, setSending] = useState(false);
  /** Seconds until another message can be sent; 0: now. */
  const [second, setSecond] = useState(0);

  const latest = useLatest();
  const loadCaptcha = useCallback(async () => {
    // There may be no reply at all, so callers must test for it. Without a new picture, the
    // previous one stays.
    const reply = await latest(call(readImageValidCode()));
    if (reply?.ok && reply.data?.ValidCodeUrl) setCaptcha(reply.data);
    return reply;
  }, [latest]);
  // React takes the return value of an effect for its cleanup, so void drops the promise.
  useEffect(() => void loadCaptcha(), [loadCaptcha]);

  useEffect(() => {
    if (!second) return;
    const shownAt = Date.now();
    const timer = setTimeout(() => {
      // More than one: phones stop timers while the user reads the message in another app.
      const passed = Math.max(1, Math.round((Date.now() - shownAt) / 1000));
      // With 59 left and 31 seconds passed, 28 remain; with 5 left, the result is 0 rather than
      // -26. The new value runs this effect again, which sets the next timer, until 0 ends the
      // chain.
      setSecond(Math.max(0, second - passed));
      if (passed >= second) loadCaptcha();
    }, 1000);
    return () => clearTimeout(timer);
  }, [second, loadCaptcha]);

  const changeCaptcha = async () => {
    const reply = await loadCaptcha();
    if (reply && !reply.ok) tell(reply.message, 2);
  };

  /** Shows the first missing field. True if there is none. */
  const isFilled = () => {
    // If everything is filled in, the last operand is false, and so is the problem.
    const problem = !phone
      ? 'mobile_tip'
      : !isValidMobile(phone)
        ? 'mobile_format_invalid'
        : !imageValidCode && 'acount_image_code';
    if (problem) tell(QKI18n.get(problem), 2);
    return !problem;
  };

  const sendCode = async () => {
    // A press while a request is running or during the countdown does nothing, not even show a
    // hint.
    if (isSending || second || !isFilled()) return;
    setSending(true);
    const request = {
      countryValue: 'china',
      phone,
      smCode: imageValidCode,
      validId: captcha.ValidID,
      type: 5,
    };
    const { ok, message } = await call(sendMobileCode(request));
    setSending(false);
    tell(ok ? QKI18n.get('mobile_code_sended') : message, 2);
    // Any value above 0 starts the countdown effect.
    if (ok) setSecond(RESEND_SECONDS - 1);
    else loadCaptcha();
  };

  const login = async () => {
    if (!isFilled()) return;
    if (!validateCode) return tell(QKI18n.get('acount_mobileCode'), 2);
    Toast.loading(QKI18n.get('loginPending'), { mask: false });
    const country = { countryName: 'china', countryValue: 'china' };
    const { ok, message } = await call(
      loginByMobileCode({ mobile: phone, code: validateCode, ...country }),
      QKI18n.get('loginFailed'),
    );
    if (ok) Toast.hide();
    else tell(message, 2);
  };

  return {
    phone,
    setPhone,
    imageValidCode,
    setImageValidCode,
    validateCode,
    setValidateCode,
    captchaAddress: captcha.ValidCodeUrl,
    loadCaptcha,
    changeCaptcha,
    isSending,
    second,
    sendCode,
    login,
  };
}
