import type { Photocard } from './photocards';

export type ScanSubmission = { jobId: string };

export type ScanMatch = { photocard: Photocard };

export type ScanStage = 'queued' | 'hashing' | 'matching' | 'finalizing' | 'completed';

/** How a scan job stands. It runs until its status is "completed" or "failed". */
export type ScanResultResponse = {
  status?: 'pending' | 'processing' | 'completed' | 'failed';
  /** Of a completed job, the likeliest first. */
  matches?: ScanMatch[];
  /** Of a failed job. */
  error?: string;
  /** From 0 to 1. */
  progress?: number;
  stage?: ScanStage;
};
