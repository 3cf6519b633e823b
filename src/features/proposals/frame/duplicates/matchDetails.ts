/*
 * Turns a catalogue record into short texts that set it apart from its namesakes. The keys a
 * record holds decide its kind and which texts are taken; these are then trimmed, and empty or
 * repeated ones are dropped.
 */
import { joinNames } from '@/domain/joinNames';
import type { Album, Artist, LabelDetail, MemberDetail } from '@/domain/records/catalogue';
import { cleanTexts } from '../formValues';

export type DuplicateEntity = 'ARTIST' | 'ALBUM' | 'MEMBER' | 'LABEL';
export type MatchRecord = Album | MemberDetail | Artist | LabelDetail;

/** The field by which a record of each kind is known. */
const marks = { ARTIST: 'parents', ALBUM: 'releaseDate', MEMBER: 'mainArtistId', LABEL: 'artists' };

export const isOfKind = (entity: DuplicateEntity, record: object): boolean => marks[entity] in record;

/**
 * The checks run in order, and what passes all three is read as a label. An album must have been
 * through fillRecord first, since slice on a null date throws.
 */
function listDetails(record: MatchRecord): string[] {
  if ('releaseDate' in record) return [joinNames(record.artists), record.type, record.releaseDate.slice(0, 10)];
  if ('birthDate' in record) return [joinNames(record.artists.map(({ artist }) => artist)), ...record.aliases];
  if ('countries' in record) return [joinNames(record.parents), ...record.aliases, ...record.countries];
  return [joinNames(record.artists)];
}

/** What tells a record from another of the same name. */
export const getCatalogueProposalMatchDetails = (record: MatchRecord): string[] => [
  ...new Set(cleanTexts(listDetails(record))),
];
