import { BarMenu } from '@/common/header';
import { useSingleFlight } from '@/common/hooks';
import { showQrCode, showServerQrCode } from '@/common/school';
import { pay_QrCode } from '@/core/actions/payment';
import { env } from '@/core/config';

/** The codes that parents scan at the desk: to sign up, and for their receipt. */
export function QrMenu() {
  const [showSignupCode] = useSingleFlight(() => showServerQrCode('报名', pay_QrCode()));
  const items = [
    { title: '报名二维码', onPress: showSignupCode },
    { title: '小票二维码', onPress: () => showQrCode('交费小票', env.paymentQRCode) },
  ];
  return <BarMenu title="二维码" icon="icons.ico_qr_code" items={items} />;
}
