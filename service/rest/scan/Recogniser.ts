import sharp from 'sharp';
import type { ScanStage } from '@/domain/records/scan';
import { query } from '../../database/query';
import { isUploadKey } from '../uploads/UploadFiles';
import type { UploadStore } from '../uploads/uploads';
import { DrawnCardIndex } from './DrawnCardIndex';
import { findMatches } from './findMatches';
import { toPattern, toSketch } from './likeness';

/** Compares photos with the approved cards as they are at that moment. */
export class Recogniser {
  private readonly drawn = new DrawnCardIndex();
  /** By picture key. They are this service's own, and few: not worth keeping on disk. */
  private readonly uploaded = new Map<string, Float32Array>();

  constructor(private readonly store: UploadStore) {}

  /** The ids of the cards that an upload may show, the likeliest first. */
  async recognise(imageKey: string, report: (stage: ScanStage, progress: number) => void): Promise<string[]> {
    const photo = await this.store.uploads.read(imageKey);
    if (!photo) throw new Error(`The file of ${imageKey} is gone`);

    report('hashing', 0.1);
    const patterns = await this.getPatternsByCard((done) => report('hashing', 0.1 + done * 0.5));
    report('matching', 0.6);
    const matches = await findMatches(photo, patterns);
    report('finalizing', 0.9);
    return matches.map(({ id }) => id);
  }

  private async getPatternsByCard(onProgress: (done: number) => void) {
    const approved = query.selectFrom('photocard').select(['id', 'imageKey']).where('proposal', '=', 'approved');
    const cards = this.store.database.all(approved);
    const drawnKeys = cards.map(({ imageKey }) => imageKey).filter((key) => !isUploadKey(key));
    const drawn = await this.drawn.getPatterns(drawnKeys, onProgress);

    const patterns = new Map<string, Float32Array>();
    for (const { id, imageKey } of cards) {
      const pattern = drawn.get(imageKey) ?? (await this.getUploadedPattern(imageKey));
      if (pattern) patterns.set(id, pattern);
    }
    return patterns;
  }

  private async getUploadedPattern(imageKey: string): Promise<Float32Array | undefined> {
    if (!this.uploaded.has(imageKey)) {
      const front = await this.store.uploads.read(imageKey);
      if (front) this.uploaded.set(imageKey, toPattern(await toSketch(sharp(front))));
    }
    return this.uploaded.get(imageKey);
  }
}
