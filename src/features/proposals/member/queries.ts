/*
 * Loads the member positions to choose from in one request for page 0 with a page size of 100;
 * further pages are not asked for.
 */
import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import type { MemberPosition } from '@/domain/records/catalogue';
import type { Page } from '@/domain/records/page';

export const useMemberPositionOptions = () =>
  useQuery({
    queryKey: ['admin', 'member-positions', 'catalogue-proposal'],
    queryFn: async ({ signal }) => {
      const params = { page: 0, pageSize: 100 };
      return (await apiClient.get<Page<MemberPosition>>('/admin/member-positions', { params, signal })).data.data;
    },
  });
