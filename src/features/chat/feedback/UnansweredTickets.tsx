import type { UseQueryResult } from '@tanstack/react-query';
import { ApiError } from '@/core/api/ApiError';
import { UnansweredQuery } from '@/ui/states/UnansweredQuery';

/** The service's own words say why a ticket can't be had. Those of a lost connection are no text for a collector. */
export function UnansweredTickets({ query }: { query: UseQueryResult }) {
  return (
    <UnansweredQuery query={query} errorMessage={query.error instanceof ApiError ? query.error.message : undefined} />
  );
}
