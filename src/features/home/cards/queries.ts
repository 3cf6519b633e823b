import { useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { queryKeysV3 } from '@/core/query/keys';
import { uniqueById } from '@/core/query/uniqueById';
import type { Member } from '@/domain/records/catalogue';

/** The members who were born on that day of the year. January is month 1. */
export const useMemberBirthdays = (month: number, day: number) =>
  useQuery({
    queryKey: queryKeysV3.members.birthdays(month, day),
    queryFn: async ({ signal }) =>
      uniqueById((await apiClient.get<Member[]>('/members/birthdays', { params: { month, day }, signal })).data),
    staleTime: 600_000,
  });
