interface AuthErrorDetails {
  /** The HTTP status; 0 when no answer came. */
  status?: number;
  /** The session service's own name for the failure, as it wrote it. */
  code?: string;
}

type Fields = Partial<Record<'status' | 'statusCode' | 'response' | 'code', unknown>>;

const readObject = (value: unknown): Fields => (typeof value === 'object' && value !== null ? value : {});

/** What is known of a failed sign-in or sign-up, whether the session client answered with it or threw it. */
export function getAuthErrorDetails(error: unknown): AuthErrorDetails {
  const { status, statusCode, response, code } = readObject(error);
  const statuses = [status, statusCode, readObject(response).status];
  return {
    status: statuses.find((candidate) => typeof candidate === 'number'),
    code: typeof code === 'string' ? code : undefined,
  };
}
