/*
 * Checks the page, page size and search text of list queries.
 */
import { z } from 'zod';
import { maxLength, trimmedString } from './fields';
import { numberParameter } from './queryFields';

/**
 * A blank text reads as 0 and fails here, whereas for page it means the first page.
 */
export const pageSizeParameter = numberParameter(z.int().min(1).max(100));

/** The query of paged lists; pages count from 0. */
export const paginationSchema = z.object({
  page: numberParameter(z.int().min(0)).default(0),
  pageSize: pageSizeParameter.default(10),
  search: trimmedString.check(maxLength(100)).optional(),
});
