import type { TFunction } from 'i18next';
import { ApiError, getServiceMessage } from '@/core/api/ApiError';
import { getScanUploadPreparationErrorMessage } from '../photos/ScanUploadPreparationError';

/** Why a proposal won't be taken as it is. Undefined for a passing fault, which another try may cure. */
export function describeRefusal(error: unknown, t: TFunction): string | undefined {
  const isRefused = error instanceof ApiError && error.status < 500;
  return getScanUploadPreparationErrorMessage(error, t) ?? (isRefused ? getServiceMessage(error) : undefined);
}
