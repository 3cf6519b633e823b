import { registerDeviceSchema } from './device';
import { notificationPreferencesSchema, updateNotificationPreferencesSchema } from './notificationPreferences';
import { updateProfileSchema, updateProfileStansSchema } from './profile';
import { getOutcome, letters, uuids, type SchemaCase } from './schemaCase.testing';
import { filterUserSchema } from './user';

test.each<SchemaCase>([
  ['a profile is trimmed', updateProfileSchema, { bio: ' hi ', country: ' kr ' }, { bio: 'hi', country: 'KR' }],
  ['no country', updateProfileSchema, { country: '' }, { country: '' }],
  [
    'no such country',
    updateProfileSchema,
    { country: 'XX' },
    ['country: Country must be empty or an official ISO 3166-1 alpha-2 code.'],
  ],
  [
    'a profile at its limits',
    updateProfileSchema,
    { bio: letters(500), twitter: letters(15), instagram: letters(30), discord: letters(32), stans: uuids(1000) },
    [],
  ],
  [
    'a profile beyond them',
    updateProfileSchema,
    { bio: letters(501), twitter: letters(16), instagram: letters(31), discord: letters(33), stans: uuids(1001) },
    ['bio', 'twitter', 'instagram', 'discord', 'stans'],
  ],
  ['no favourite artist', updateProfileStansSchema, { artistIds: [] }, []],

  [
    'notifications by default',
    notificationPreferencesSchema,
    {},
    {
      notificationsEnabled: true,
      dailyChallengeReminder: true,
      newPhotocard: true,
      newAlbum: true,
      newPromotion: true,
      socialActivity: true,
      trading: true,
      frequency: 'immediate',
      digestDelayMinutes: 60,
    },
  ],
  [
    'one preference leaves the others alone',
    updateNotificationPreferencesSchema,
    { trading: false },
    { trading: false },
  ],
  [
    'impossible preferences',
    updateNotificationPreferencesSchema,
    { digestDelayMinutes: 1.5, frequency: 'never' },
    ['frequency', 'digestDelayMinutes'],
  ],

  ['a device', registerDeviceSchema, { token: letters(512), platform: 'android' }, []],
  ['a device without a token', registerDeviceSchema, { token: ' ', platform: 'android' }, ['token: Token is required']],
  ['an unknown device', registerDeviceSchema, { token: letters(513), platform: 'watch' }, ['token', 'platform']],

  ['users who are not banned', filterUserSchema, { banned: 'false' }, { banned: false, page: 0, pageSize: 10 }],
  ['users of an unknown role', filterUserSchema, { role: 'owner', banned: 'no' }, ['role', 'banned']],
])('%s', (_what, schema, value, expected) => {
  expect(getOutcome(schema, value, expected)).toEqual(expected);
});
