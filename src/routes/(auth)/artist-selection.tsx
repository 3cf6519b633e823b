export { ArtistSelectionPage as default } from '@/features/auth/onboarding/ArtistSelectionPage';
