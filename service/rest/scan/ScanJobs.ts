import { randomUUID } from 'node:crypto';
import type { ScanResultResponse, ScanSubmission } from '@/domain/records/scan';
import type { Reader } from '../../http/reader';
import { notFound } from '../../http/ServiceError';
import { readPhotocards } from '../photocards/readPhotocards';
import { requireUpload, type UploadStore } from '../uploads/uploads';
import type { Recogniser } from './Recogniser';

/** A phone that is put away in the middle of a scan may ask again much later. */
const KEPT_JOBS = 500;

type Job = { userId: string; state: Omit<ScanResultResponse, 'matches'>; matchIds?: string[] };

/** The scans that run or have ended lately. They last no longer than the service. */
export class ScanJobs {
  private readonly jobs = new Map<string, Job>();
  private recogniser?: Promise<Recogniser>;

  constructor(private readonly store: UploadStore) {}

  submit(userId: string, imageKey: string): ScanSubmission {
    requireUpload(this.store.database, userId, imageKey, 'photocard');
    const jobId = randomUUID();
    const job: Job = { userId, state: { status: 'pending', stage: 'queued', progress: 0 } };
    this.jobs.set(jobId, job);
    for (const outdated of [...this.jobs.keys()].slice(0, -KEPT_JOBS)) this.jobs.delete(outdated);
    void this.run(job, imageKey);
    return { jobId };
  }

  read(reader: Reader, jobId: string): ScanResultResponse {
    const job = this.jobs.get(jobId);
    if (job?.userId !== reader.userId) throw notFound('Scan');

    const { state, matchIds } = job;
    if (!matchIds) return state;
    const cards = readPhotocards(this.store.database, reader, matchIds);
    const ranked = cards.toSorted((a, b) => matchIds.indexOf(a.id) - matchIds.indexOf(b.id));
    return { ...state, matches: ranked.map((photocard) => ({ photocard })) };
  }

  clear(): void {
    this.jobs.clear();
  }

  private async run(job: Job, imageKey: string): Promise<void> {
    try {
      // With its index and libraries it would double the service's start.
      this.recogniser ??= import('./Recogniser').then(({ Recogniser }) => new Recogniser(this.store));
      const recogniser = await this.recogniser;
      job.matchIds = await recogniser.recognise(imageKey, (stage, progress) => {
        job.state = { status: 'processing', stage, progress };
      });
      job.state = { status: 'completed', stage: 'completed', progress: 1 };
    } catch (error) {
      console.error(error);
      job.state = { ...job.state, status: 'failed', error: 'The photo could not be compared with the catalogue' };
    }
  }
}
