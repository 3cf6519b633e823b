import { PhotocardGrid } from '@/features/photocards/grid/PhotocardGrid';
import { useBenchCards } from '../useBenchCards';

const loadingState = { hasNextPage: false, isFetchingNextPage: false, isLoading: false };

export default function RealGrid() {
  return <PhotocardGrid data={useBenchCards()} loadingState={loadingState} onEndReached={() => {}} />;
}
