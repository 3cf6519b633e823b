import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { keptOnceRead } from '@/core/query/keptOnceRead';
import type { AlbumType } from '@/domain/records/catalogue';
import type { Page } from '@/domain/records/page';

/** The types that are in use, and that of the edited album even if it no longer is. */
export const useAlbumTypeOptions = (storedType?: string) =>
  useQuery({
    queryKey: ['admin', 'album-types', 'catalogue-proposal', storedType],
    queryFn: async ({ signal }) => {
      const params = { page: 0, pageSize: 100 };
      const { data } = await apiClient.get<Page<AlbumType>>('/admin/album-types', { params, signal });
      return data.data.filter(({ key, isActive }) => isActive || key === storedType);
    },
    ...keptOnceRead,
  });
