import type { ContentfulStatusCode } from 'hono/utils/http-status';

type Details = {
  /** Lets the app tell this failure apart. */
  code?: string;
  /** The part of the request that was refused, such as "artistIds.0". */
  field?: string;
  /** For a picture that is too small: the least length of its long side. */
  minimumDimension?: number;
};

/** A refusal that reaches the caller as the body `{ message, code?, field? }`. */
export class ServiceError extends Error {
  constructor(
    readonly status: ContentfulStatusCode,
    message: string,
    readonly details: Details = {},
  ) {
    super(message);
  }

  get body() {
    return { message: this.message, ...this.details };
  }
}

export const notFound = (what: string) => new ServiceError(404, `${what} not found`);
