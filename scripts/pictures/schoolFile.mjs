// The icons for the sections of a member school's file.
import { tile } from './draw.mjs';

export const schoolFile = {
  talks: tile('phone-call', '#3E8EDE'),
  qualifications: tile('graduation-cap', '#E88B00'),
  important: tile('info', '#C2415B'),
  contacts: tile('address-book', '#2B9A46'),
  relations: tile('tree-structure', '#7A5CC7'),
  family: tile('house', '#3E8EDE'),
  violations: tile('warning-circle', '#E88B00'),
  awards: tile('gift', '#C2415B'),
  offices: tile('handshake', '#2B9A46'),
};
