/*
 * Sends a scan's submission and its result queries, each with its own time limit. A submission
 * also ends with the caller's signal; a result query takes none, so the polling controller drops a
 * late answer instead.
 */
import { apiClient } from '@/core/api/client';
import { pathSegment } from '@/core/api/pathSegment';
import { withAbortTimeout } from '@/core/api/withAbortTimeout';
import type { ScanResultResponse, ScanSubmission } from '@/domain/records/scan';

const SUBMISSION_TIME_LIMIT_MS = 15_000;
const RESULT_TIME_LIMIT_MS = 10_000;

/** Starts a job that looks for the uploaded picture in the catalogue. */
export async function submitScan(imageKey: string | null, signal: AbortSignal): Promise<ScanSubmission> {
  if (!imageKey) throw new Error('Missing scan image key');
  const { data } = await withAbortTimeout(
    SUBMISSION_TIME_LIMIT_MS,
    (limited) => apiClient.post<Partial<ScanSubmission> | null>('/scan/submit', { imageKey }, { signal: limited }),
    signal,
  );
  // A successful answer can still have a null body or no job, and there would be nothing to poll.
  if (!data?.jobId) throw new Error('Scan failed');
  return { jobId: data.jobId };
}

export async function fetchScanResult(jobId: string): Promise<ScanResultResponse> {
  const { data } = await withAbortTimeout(RESULT_TIME_LIMIT_MS, (signal) =>
    apiClient.get<ScanResultResponse>(`/scan/result/${pathSegment(jobId)}`, { signal }),
  );
  return data;
}
