/*
 * Sends a picture to the service and returns the key it answers with. The original file is held
 * first, then the picture is prepared, put into a form and posted under a time limit. Whatever the
 * outcome, the prepared file is cleaned up before the hold is released. Failures are sorted on the
 * way: a cancellation passes through unreported, a lost connection is captured, and a refusal
 * becomes either a preparation error or an `ApiError`.
 */
import { ApiError } from '@/core/api/ApiError';
import { isAbortError, throwIfCancelled } from '@/core/api/cancellation';
import { buildHeaders } from '@/core/api/client';
import { getApiErrorDiagnostics, getDuration, type SentRequest } from '@/core/api/diagnostics';
import { buildUrl } from '@/core/api/requestUrl';
import { normalizeTransportError } from '@/core/api/transportError';
import { withAbortTimeout } from '@/core/api/withAbortTimeout';
import { addMobileBreadcrumb, captureMobileException } from '@/core/errors/capture';
import { rereadSession } from '@/core/session/authClient';
import type { UploadProfile } from '@/domain/records/uploads';
import { files } from '@/platform/files';
import { requestCredentials } from '@/platform/request-credentials';
import { getFileName } from './fileAddress';
import { retainScanFile } from './fileRetention';
import { prepareScanUploadSource, type ScanUploadSource, toScanUploadFile } from './prepareScanUploadSource';
import { ScanUploadPreparationError } from './ScanUploadPreparationError';

export type ScanUploadResult = {
  /** Stands for the picture in every later request. */
  imageKey: string;
  /** Of the picture as it was sent. */
  sourceDimensions?: { imageWidth: number; imageHeight: number };
};

const ROUTE = '/upload';
/**
 * Covers the headers, the request and the reading of its answer; preparing the picture and
 * building the form come before it starts.
 */
const TIME_LIMIT_MS = 120_000;

/**
 * Needs both sides: if one is missing or 0, the result carries no dimensions at all.
 */
function getScanUploadSourceDimensions(source: ScanUploadSource): ScanUploadResult['sourceDimensions'] {
  const { width, height } = toScanUploadFile(source);
  return width && height ? { imageWidth: width, imageHeight: height } : undefined;
}

async function createScanUploadFormData(
  source: ScanUploadSource,
  profile: UploadProfile = 'photocard',
): Promise<FormData> {
  const { uri, fileName, mimeType } = toScanUploadFile(source);
  const form = new FormData();
  // The name falls back to the last segment of the address, and the type to JPEG, when the source
  // has none.
  await files.appendToForm(form, 'file', { uri, name: fileName ?? getFileName(uri), type: mimeType ?? 'image/jpeg' });
  form.append('profile', profile);
  if (profile === 'photocard') form.append('skipOptimization', 'true');
  return form;
}

async function send(request: SentRequest, body: FormData, signal: AbortSignal): Promise<Response> {
  const headers = await buildHeaders();
  // Building the headers takes time, and a cancellation during it should stop the request from
  // going out.
  throwIfCancelled(signal);
  try {
    return await fetch(request.url.href, { method: 'POST', headers, body, signal, credentials: requestCredentials });
  } catch (error) {
    // Has to come before the reporting below, or a cancelled upload would be captured as a network
    // error.
    if (isAbortError(error)) throw error;
    // The phone's `fetch` reports a cancellation like any other failure.
    throwIfCancelled(signal);
    const failure = normalizeTransportError(error);
    const extra = { duration_ms: getDuration(request), route_template: ROUTE };
    addMobileBreadcrumb('contribution.upload_failed', { ...extra, error_class: 'network' });
    captureMobileException(failure, { operation: 'contribution.upload', tags: { error_class: 'network' }, extra });
    throw failure;
  }
}

/**
 * Makes any JSON value safe to read fields from: null, a list or a plain value becomes an empty
 * record.
 */
const toRecord = (body: unknown): Record<string, unknown> =>
  typeof body === 'object' && body !== null && !Array.isArray(body) ? (body as Record<string, unknown>) : {};

function reportRefusal(error: ApiError): void {
  const { status, diagnostics } = error;
  const details = { request_id: diagnostics.requestId, route_template: ROUTE, status };
  addMobileBreadcrumb('contribution.upload_failed', { ...details, error_class: 'http' });
  // A refusal below 500 leaves just the breadcrumb; from 500 on it is captured as an exception
  // too.
  if (status < 500) return;
  captureMobileException(error, {
    operation: 'contribution.upload',
    tags: { error_class: 'http', status: String(status) },
    extra: { ...details, duration_ms: diagnostics.durationMs },
  });
}

/**
 * Returns the error for the caller to throw. The two codes about the picture itself come first and
 * skip the reporting, because the collector can solve them with another picture.
 */
async function readRefusal(request: SentRequest, response: Response): Promise<Error> {
  // An error page that is not JSON must not hide the refusal, so it counts as an empty body and
  // the status still reaches the `ApiError`.
  const body = toRecord(await response.json().catch(() => null));
  const message = typeof body.message === 'string' ? body.message : 'Upload failed';
  if (body.code === 'IMAGE_DIMENSIONS_UNAVAILABLE') {
    return new ScanUploadPreparationError('image-dimensions-unavailable', message);
  }
  if (body.code === 'IMAGE_TOO_SMALL') {
    // A minimum that is not a number is dropped, and the error then carries none.
    const minimum = typeof body.minimumDimension === 'number' ? body.minimumDimension : undefined;
    return new ScanUploadPreparationError('image-too-small', message, minimum);
  }
  // Runs in the background, so the refusal does not wait for the session.
  if (response.status === 401) void rereadSession();
  const error = new ApiError(message, response.status, body, getApiErrorDiagnostics(request, response, 'http'));
  reportRefusal(error);
  return error;
}

async function upload(source: ScanUploadSource, profile: UploadProfile, signal?: AbortSignal) {
  const request: SentRequest = { url: buildUrl(ROUTE), method: 'POST', startedAt: Date.now() };
  // Catches a cancellation that came while the picture was being prepared.
  throwIfCancelled(signal);
  const form = await createScanUploadFormData(source, profile);
  const answer = await withAbortTimeout(
    TIME_LIMIT_MS,
    async (limited): Promise<unknown> => {
      const response = await send(request, form, limited);
      if (!response.ok) throw await readRefusal(request, response);
      // Read inside the time limit, so an answer whose body stalls is cut off as well.
      return response.json();
    },
    signal,
  );
  const { key } = toRecord(answer);
  // A successful status is not enough: without a text key, later requests could not refer to the
  // picture.
  if (typeof key !== 'string') throw new Error('Invalid scan upload response');
  return { imageKey: key, sourceDimensions: getScanUploadSourceDimensions(source) };
}

/**
 * Prepares a picture and sends it to the service; its file is held meanwhile. Fails with a `ScanUploadPreparationError`
 * for an unfit picture, an `ApiError` for another refusal, and an "AbortError" when cancelled or out of time.
 */
export async function uploadScanImage(
  source: ScanUploadSource,
  profile: UploadProfile = 'photocard',
  signal?: AbortSignal,
): Promise<ScanUploadResult> {
  // Taken before the first wait, so a deletion requested from now on stays pending until the
  // upload ends. It is keyed by the original address, which is also the file being sent when a
  // normalized picture is reused.
  const release = retainScanFile(toScanUploadFile(source).uri);
  try {
    throwIfCancelled(signal);
    const prepared = await prepareScanUploadSource(source);
    // The `await` matters: without it the `finally` below would release the file while the upload
    // is still running. The cleanup runs after success and failure alike.
    return await upload(prepared.source, profile, signal).finally(prepared.cleanup);
  } finally {
    release();
  }
}
