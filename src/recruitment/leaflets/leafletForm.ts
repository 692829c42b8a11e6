import type { Problem } from '@/common/form';
import type { LeafletDraft } from '@/core/actions/recruitment';
import type { LeafletTemplate } from '@/core/store/tuiguan';
import { showDate } from '@/core/utils/dates';
import { type TemplateContent, templatePicture } from './leaflet';

type Chosen = Partial<LeafletTemplate>;
type Texts = Record<'Title' | 'OrgNameText' | 'Introduction' | 'Telephone' | 'Address', string>;

export interface LeafletValues extends Texts {
  /** "yyyy-MM-dd", or empty. */
  DateStart: string;
  DateEnd: string;
  /** The cover: the address that is displayed, and the path that is saved. */
  cover: { ImagePath: string; RelativePath: string };
  sections: Required<TemplateContent>[];
}

/** These templates include a picture for each section. */
const hasOwnPictures = (key?: string | number) => Number(key) >= 23 && Number(key) <= 30;

/** `copy`: the form starts from a leaflet, not from a template. */
export function valuesOf(chosen: Chosen, copy?: boolean): LeafletValues {
  const { Title = '', OrgNameText = '', Introduction = '', Telephone = '', Address = '', CoverImagePath = '' } = chosen;
  // Where a leaflet has none, its author has deleted them.
  const isNew = !chosen.edit && !copy;
  const defaultPictures = (place: number) => {
    const address = templatePicture(chosen.TemplateKey, `img${place + 1}.png`);
    return isNew && hasOwnPictures(chosen.TemplateKey)
      ? [{ ThumbnailPath: address, ImagePath: address, RelativePath: address }]
      : [];
  };
  return {
    Title,
    OrgNameText,
    Introduction,
    Telephone,
    Address,
    DateStart: showDate(chosen.DateStart, true),
    DateEnd: showDate(chosen.DateEnd, true),
    cover: { ImagePath: CoverImagePath, RelativePath: CoverImagePath },
    sections: (chosen.ContentList ?? []).map((section, place) => ({
      ContentText: '',
      ...section,
      contentImageList: section.contentImageList?.length ? section.contentImageList : defaultPictures(place),
    })),
  };
}

export const isBlank = (text: string) => !text.trim();

export function missing(values: LeafletValues): Problem<LeafletValues> | undefined {
  if (isBlank(values.Title)) return ['Title', '请输入标题'];
  if (isBlank(values.OrgNameText)) return ['OrgNameText', '请输入机构名称'];
  if (!values.DateStart) return ['DateStart', '请选择起始日期'];
  if (!values.DateEnd) return ['DateEnd', '请选择截止日期'];
  if (isBlank(values.Introduction)) return ['Introduction', '请输入活动简介'];
  if (values.sections.some(({ ContentText }) => isBlank(ContentText))) return ['sections', '请输内容'];
  if (isBlank(values.Telephone)) return ['Telephone', '请输入手机号'];
  if (isBlank(values.Address)) return ['Address', '请输入地址'];
}

/** Only a draft that was opened for editing is updated; in all other cases the server creates a new leaflet. */
export function draftOf(values: LeafletValues, chosen: Chosen, copy?: boolean): LeafletDraft {
  const { OrgNameText, Introduction, DateStart, DateEnd, Telephone, Address, Title } = values;
  return {
    modifyInfoJson: {
      OrgNameText,
      Introduction,
      DateStart,
      DateEnd,
      Telephone,
      Address,
      CustomizedID: chosen.edit && !copy ? chosen.CustomizedID : undefined,
      TemplateID: chosen.TemplateID ?? '',
      CoverImagePath: values.cover.RelativePath,
      Title,
    },
    modifyContentListJson: values.sections.map((section) => ({
      ...section,
      ContentImage: section.contentImageList.map(({ RelativePath }) => RelativePath).join(','),
    })),
    key: chosen.TemplateKey ?? '',
  };
}
