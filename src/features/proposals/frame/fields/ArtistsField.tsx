/*
 * Lets the user search for artists and pick several. The typed text goes two ways: at once to the
 * search box, and after the pause in useRestedSearch to the options query, so the service isn't
 * asked at every keystroke.
 */
import { toOptionsFieldProps } from '@/features/catalogue/options/selectOptions';
import { type ArtistSelectOption, useArtistOptions } from '@/features/catalogue/options/useArtistOptions';
import { MultiSelectField, type MultiSelectFieldProps } from '@/ui/forms/MultiSelectField';
import { useRestedSearch } from './useRestedSearch';

interface ArtistsFieldProps extends Pick<
  MultiSelectFieldProps,
  'label' | 'placeholder' | 'values' | 'onSelect' | 'maxSelections'
> {
  /** Heads the list while nothing is searched for. */
  firstArtistId?: string;
  /** Rules out more artists than the rejected and withdrawn ones. */
  isUnavailable?: (artist: ArtistSelectOption) => boolean;
}

export function ArtistsField({ firstArtistId, isUnavailable, ...field }: ArtistsFieldProps) {
  const search = useRestedSearch();
  const artists = useArtistOptions(search.rested, firstArtistId ? [firstArtistId] : []);
  // An unavailable artist stays in the list, but disabled. Without isUnavailable the optional call
  // gives undefined, and the artists pass unchanged.
  const options = artists.options.map((artist) => (isUnavailable?.(artist) ? { ...artist, disabled: true } : artist));
  return <MultiSelectField {...field} {...search.field} {...toOptionsFieldProps({ ...artists, options })} />;
}
