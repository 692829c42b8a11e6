import { FormField } from '@/common/form';
import type { Hold } from '@/common/hooks';
import { PhotoField } from '@/common/media';
import type { Colleague } from '@/common/people';
import type { UploadedFile } from '@/core/media';
import { QKI18n } from '@/core/text';
import { EX_FILES, useStaffOptions } from '../useStaffOptions';

export const storedPictures = (photos: UploadedFile[]) => photos.map(({ url }) => ({ FilePath: url }));

interface PicturesProps {
  photos: UploadedFile[];
  onChange: (photos: UploadedFile[]) => void;
  hold: Hold;
}

export const PicturesField = (props: PicturesProps) => (
  <PhotoField {...props} title="图片" most={6} target={EX_FILES} identity={({ url }) => url} />
);

interface HandlerProps {
  value?: Colleague;
  onChange: (person: Colleague) => void;
  error?: string;
}

/** Who is to decide next. */
export function HandlerField(props: HandlerProps) {
  const staff = useStaffOptions();
  return (
    <FormField
      {...props}
      type="pickerView"
      textTitle="审批人"
      placeholderText="请选择审批人"
      isNeed
      showSearch
      searchHint={QKI18n.get('Searching')}
      data={staff.offer()}
    />
  );
}
