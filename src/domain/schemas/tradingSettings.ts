/*
 * Checks the settings with which a collector starts trading and later changes them. Starting needs
 * all four fields, with the attestation exactly true and the terms version equal to the current
 * one.
 */
import { z } from 'zod';
import { TRADING_TERMS_VERSION } from '@/domain/legal';
import { tradingCountryCodeSchema } from './country';

/** How far away a collector's trading partners may live. */
export const tradingReachSchema = z.enum(['country', 'region', 'worldwide']);
export type TradingReach = z.infer<typeof tradingReachSchema>;

export const activateTradingSchema = z.object({
  adultAttested: z.literal(true),
  countryCode: tradingCountryCodeSchema,
  reach: tradingReachSchema,
  termsVersion: z.literal(TRADING_TERMS_VERSION),
});

/**
 * A false value counts as a setting, so `{ paused: false }` passes. Unknown keys are dropped
 * before the check, so they cannot satisfy it.
 */
export const updateTradingSettingsSchema = z
  .object({
    reach: tradingReachSchema.optional(),
    manualMutualFollowRequestsEnabled: z.boolean().optional(),
    paused: z.boolean().optional(),
  })
  .refine(
    (settings) => Object.values(settings).some((setting) => setting !== undefined),
    'At least one Trading setting is required.',
  );

export const updateTradingHubVisibilitySchema = z.object({ visible: z.boolean() });
