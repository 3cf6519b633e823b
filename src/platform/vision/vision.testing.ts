import { disk } from '../files/files.testing';
import type { Vision } from './types';

/** OpenCV can't run in Jest. This finds no outlines unless a test gives it some, and writes into `files.testing`. */
export const vision: jest.Mocked<Vision> = {
  findOutlines: jest.fn(async (_uri) => []),
  warp: jest.fn(async (_uri, _corners, size, to) => void disk.set(to, { ...size, size: 2000 })),
};
