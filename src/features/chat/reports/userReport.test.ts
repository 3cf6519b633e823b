/*
 * Checks a built report body against the domain's schema.
 */
import { createUserReportSchema } from '@/domain/schemas/report';
import { buildCreateUserReportInput } from './userReport';

const id = '7b1e0c52-4f0e-4c3b-9a53-0d6f1f1f7a11';

test('half a message context makes a report on the profile, which the service accepts', () => {
  // The blank comment turns into undefined, which toEqual treats like a missing key.
  const body = buildCreateUserReportInput({ reportedUserId: id, reason: 'other', comment: '  ', conversationId: id });
  expect(createUserReportSchema.parse(body)).toEqual({ reportedUserId: id, reason: 'other' });
});
