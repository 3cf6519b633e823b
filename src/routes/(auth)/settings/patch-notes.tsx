export { PatchNotesPage as default } from '@/features/settings/patch-notes/PatchNotesPage';
