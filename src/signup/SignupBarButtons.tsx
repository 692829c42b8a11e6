import { useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FilterButton } from '@/common/filter';
import { type MenuItem, PopMenu } from '@/common/header/BarMenu';
import { BAR_HEIGHT, BarButton } from '@/common/header/ScreenBar';
import { useSingleFlight } from '@/common/hooks';
import { showQrCode, showServerQrCode } from '@/common/school';
import { space } from '@/common/theme';
import { pay_QrCode } from '@/core/actions/payment';
import { env } from '@/core/config';

type Menu = 'QRCode' | 'Add';

const BUTTON = 44;

interface Props {
  list: { isFiltered: boolean; showFilter: () => void };
  /** The menu for new payments; without it there is no such button. */
  additions?: MenuItem[];
}

/**
 * The header buttons of the sign-up lists: QR codes for parents, filter, new payment. Only one menu is open at a time.
 */
export function SignupBarButtons({ list, additions }: Props) {
  const { top } = useSafeAreaInsets();
  const [popoverFlag, setPopoverFlag] = useState<Menu>();
  const [showSignupCode] = useSingleFlight(() => showServerQrCode('报名', pay_QrCode()));
  const codes = [
    { title: '报名二维码', onPress: showSignupCode },
    { title: '小票二维码', onPress: () => showQrCode('交费小票', env.paymentQRCode) },
  ];
  const toggle = (next: Menu) => () => setPopoverFlag(next === popoverFlag ? undefined : next);
  const filter = () => {
    setPopoverFlag(undefined);
    list.showFilter();
  };
  const buttons = (
    <>
      <BarButton title="二维码" icon="icons.ico_qr_code" onPress={toggle('QRCode')} />
      <FilterButton marked={list.isFiltered} onPress={filter} />
      {additions && <BarButton title="新增" icon="icons.add" onPress={toggle('Add')} />}
    </>
  );
  return (
    <>
      {buttons}
      {popoverFlag && (
        <PopMenu
          label={popoverFlag === 'Add' ? '新增' : '二维码'}
          items={(popoverFlag === 'Add' && additions) || codes}
          top={top + BAR_HEIGHT - space.xs}
          right={popoverFlag === 'QRCode' ? space.s + BUTTON * (additions ? 2 : 1) : undefined}
          barButtons={buttons}
          onClose={() => setPopoverFlag(undefined)}
        />
      )}
    </>
  );
}
