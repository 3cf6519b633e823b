import type { UseQueryResult } from '@tanstack/react-query';
import { getServiceMessage } from '@/core/api/ApiError';
import { UnansweredQuery } from '@/ui/states/UnansweredQuery';

/** The service's own words say why a ticket can't be had. */
export function UnansweredTickets({ query }: { query: UseQueryResult }) {
  return <UnansweredQuery query={query} errorMessage={getServiceMessage(query.error)} />;
}
