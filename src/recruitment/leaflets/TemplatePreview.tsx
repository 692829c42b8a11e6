/*
 * Shows a template's web page with a header button that opens the editor. The editor gets no
 * params and starts from the template that the gallery has stored.
 */
import { Page } from '@/common/controls';
import { BarButton } from '@/common/header';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { RichContentView } from '@/common/web';
import { atBarButton, FirstUseHint, type HintStep } from './FirstUseHint';
import { leafletUrls } from './leaflet';

/**
 * Repeats the header button's title, so both texts must change together.
 */
const HINT: HintStep[] = [{ ...atBarButton(0.4), text: '定制微单', guide: 'icons.yindao1' }];

/** The page of the chosen template, before any changes. */
export function TemplatePreview({ navigation, params }: ScreenProps<'TemplateDetail'>) {
  useHeader({ headerRight: () => <BarButton title="定制微单" onPress={() => navigation.navigate('TemplateEdit')} /> });
  return (
    <Page white>
      <RichContentView url={leafletUrls.templatePage(params.url, params.key)} />
      <FirstUseHint storageKey="FIRST_SET_DETAILS" steps={HINT} maskCloses />
    </Page>
  );
}
