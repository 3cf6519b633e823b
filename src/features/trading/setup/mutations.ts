/*
 * Sends changes of the collector's trading settings and profile country to the service, then
 * brings the query cache into line. The hooks get their cache handles from useSettingsCache, so
 * stores and refetches go to the keys of the signed-in user. Where the service answers with
 * settings, they are stored straight away and related queries are refetched after that. A change
 * of country goes through the profile, so there the settings have to be fetched again.
 */
import { useQueryClient } from '@tanstack/react-query';
import { apiClient } from '@/core/api/client';
import { queryKeysV3 } from '@/core/query/keys';
import { useSignedInUserId } from '@/core/session/authStore';
import { TRADING_TERMS_VERSION } from '@/domain/legal';
import type { TradingSettings } from '@/domain/records/trading';
import type { TradingReach } from '@/domain/schemas/tradingSettings';
import { profileApi } from '@/features/collectors/profileApi';
import { useSingleMutation } from '@/ui/forms/useSingleMutation';
import { trackTradingEvent } from '../trackTradingEvent';

function useSettingsCache() {
  const queryClient = useQueryClient();
  const userId = useSignedInUserId();
  const queryKey = queryKeysV3.trading.settings(userId);

  return {
    userId,
    async store(settings: TradingSettings) {
      // A poll that is under way would bring the old ones back.
      await queryClient.cancelQueries({ queryKey });
      // Screens that read this key get the new settings from here, without waiting for a request
      // of their own.
      queryClient.setQueryData(queryKey, settings);
    },
    invalidateSettings: () => queryClient.invalidateQueries({ queryKey }),
    invalidateMatches: () => queryClient.invalidateQueries({ queryKey: queryKeysV3.trading.matchesRoot(userId) }),
    invalidateTrading: () => queryClient.invalidateQueries({ queryKey: queryKeysV3.trading.all() }),
    // With exact, entries whose keys merely begin with the profile's key are left alone.
    invalidateProfile: () =>
      queryClient.invalidateQueries({ queryKey: queryKeysV3.profile.detail(userId), exact: true }),
  };
}

/** Accepts the trading terms in the collector's name. The country becomes that of their profile. */
export function useActivateTrading() {
  const cache = useSettingsCache();
  return useSingleMutation({
    mutationFn: ({ countryCode, reach }: { countryCode: string; reach: TradingReach }) => {
      // The attestation is a constant, so the form must have obtained it before it calls the
      // mutation.
      const body = { countryCode, reach, adultAttested: true, termsVersion: TRADING_TERMS_VERSION };
      return apiClient.put<TradingSettings>('/trading/settings/activation', body);
    },
    // Tracked here: the form is gone as soon as the answer is stored.
    onMutate: ({ reach }) => trackTradingEvent('trading_activation_started', { reach }),
    // The store has to come first: its cancelQueries would otherwise stop a settings refetch that
    // an invalidation had just begun. The refetches are not awaited, so the callback ends as soon
    // as the settings are stored.
    onSuccess: async ({ data }, { reach }) => {
      trackTradingEvent('trading_activation_completed', { reach });
      await cache.store(data);
      void cache.invalidateTrading();
      void cache.invalidateProfile();
    },
  });
}

/**
 * The change is sent as it stands: { paused: true } patches that setting and names no other.
 */
export type TradingSettingsChange =
  | { reach: TradingReach }
  | { paused: boolean }
  | { manualMutualFollowRequestsEnabled: boolean };

export function useUpdateTradingSettings() {
  const cache = useSettingsCache();
  return useSingleMutation({
    mutationFn: (change: TradingSettingsChange) => apiClient.patch<TradingSettings>('/trading/settings', change),
    onSuccess: async ({ data }) => {
      await cache.store(data);
      // The answer holds settings but no matches, so those are marked stale separately.
      void cache.invalidateMatches();
    },
  });
}

export function useSetTradingHubVisibility() {
  const cache = useSettingsCache();
  return useSingleMutation({
    mutationFn: (visible: boolean) => apiClient.put<TradingSettings>('/trading/settings/hub-visibility', { visible }),
    // Returning the promise keeps the callback open until the settings are in the cache. Matches
    // are not refetched here.
    onSuccess: ({ data }) => cache.store(data),
  });
}

/** Changes the profile's country. Runs until the settings name it, so that the old one never shows in between. */
export function useUpdateTradingCountry() {
  const cache = useSettingsCache();
  return useSingleMutation({
    mutationFn: async (country: string) => {
      // Thrown before a request is made, so the mutation fails and no cache entry is touched.
      if (!cache.userId) throw new Error('Authentication required');
      await profileApi.patch(cache.userId, { country });
    },
    // invalidateQueries resolves when the active queries have refetched, and Promise.all passes
    // that wait on. By default a failed refetch does not reject it, so the country change still
    // counts as a success.
    onSuccess: () => Promise.all([cache.invalidateProfile(), cache.invalidateSettings(), cache.invalidateMatches()]),
  });
}
