import { drawPicture } from '../../art/drawPicture';
import { picksFor } from '../../art/picks';
import { query } from '../../database/query';
import { notFound } from '../../http/ServiceError';
import type { UploadStore } from '../uploads/uploads';
import { drawUnknownCard } from './drawUnknownCard';

const PHOTO = { width: 1500, height: 2000 };

/** SVG of this size. */
type Card = { drawing: string; width: number; height: number };

/**
 * A card on a dark table under a lamp, a little askew, as JPEG: for whoever has no printed card to photograph.
 * The id "unknown" stands for a card that the catalogue lacks.
 */
export async function photographCard(store: UploadStore, photocardId: string): Promise<Buffer> {
  const { drawing, width, height } =
    photocardId === 'unknown'
      ? { drawing: drawUnknownCard(), width: 1000, height: 1400 }
      : await drawFront(store, photocardId);
  const picks = picksFor(`photo/${photocardId}`);
  const place = `translate(${PHOTO.width / 2 + picks.between(-60, 60)} ${PHOTO.height / 2 + picks.between(-60, 60)})`;
  const tilt = `rotate(${picks.one([-1, 1]) * picks.between(3, 9)}) skewX(${picks.between(-3, 3)})`;
  const scene = `<svg xmlns="http://www.w3.org/2000/svg" width="${PHOTO.width}" height="${PHOTO.height}">
    <radialGradient id="lamp" cx="${picks.between(0.2, 0.8)}" cy=".2" r="1">
      <stop stop-color="#ffe9c4" stop-opacity=".12"/><stop offset="1" stop-opacity=".22"/>
    </radialGradient>
    <clipPath id="corners"><rect width="${width}" height="${height}" rx="36"/></clipPath>
    <rect width="100%" height="100%" fill="#2b211b"/>
    <g transform="${place} ${tilt} translate(${-width / 2} ${-height / 2})">
      <rect x="-8" y="-8" width="${width + 16}" height="${height + 16}" rx="42" fill="#f4f1ea"/>
      <g clip-path="url(#corners)">${drawing}</g>
    </g>
    <rect width="100%" height="100%" fill="url(#lamp)"/>
  </svg>`;
  const { default: sharp } = await import('sharp');
  return sharp(Buffer.from(scene)).jpeg({ quality: 85 }).toBuffer();
}

async function drawFront({ database, uploads }: UploadStore, photocardId: string): Promise<Card> {
  const card = database.get(query.selectFrom('photocard').selectAll().where('id', '=', photocardId));
  if (!card) throw notFound('Photocard');

  const ratio = (card.imageHeight ?? 1400) / (card.imageWidth ?? 1000);
  const width = Math.min(1000, 1400 / ratio);
  const height = width * ratio;
  const upload = await uploads.read(card.imageKey);
  const drawing = upload
    ? `<image width="${width}" height="${height}" href="data:image/jpeg;base64,${upload.toString('base64')}"/>`
    : drawPicture(card.imageKey, width);
  if (!drawing) throw notFound('Picture');
  return { drawing, width, height };
}
