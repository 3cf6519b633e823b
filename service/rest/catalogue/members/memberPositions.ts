import type { MemberPosition } from '@/domain/records/catalogue';

export const memberPositions: MemberPosition[] = [
  { key: 'leader', label: 'Leader' },
  { key: 'main_vocal', label: 'Main Vocal' },
  { key: 'lead_vocal', label: 'Lead Vocal' },
  { key: 'vocalist', label: 'Vocalist' },
  { key: 'main_rapper', label: 'Main Rapper' },
  { key: 'lead_rapper', label: 'Lead Rapper' },
  { key: 'rapper', label: 'Rapper' },
  { key: 'main_dancer', label: 'Main Dancer' },
  { key: 'lead_dancer', label: 'Lead Dancer' },
  { key: 'dancer', label: 'Dancer' },
  { key: 'center', label: 'Center' },
  { key: 'visual', label: 'Visual' },
  { key: 'face_of_the_group', label: 'Face of the Group' },
  { key: 'maknae', label: 'Maknae' },
];
