import { parseProperties, sanitizeEventName, sanitizeParamKey, sanitizeParamValue } from './eventFields';

test.each([
  ['Sign Up!', 'sign_up'],
  ['MyEvent', 'myevent'],
  ['123 go', 'event_123_go'],
  ['___', 'event_unknown'],
  ['a'.repeat(50), 'a'.repeat(40)],
])('the event %j is sent as %s', (name, sent) => {
  expect(sanitizeEventName(name)).toBe(sent);
});

test.each([
  ['previousDepth', 'previous_depth'],
  ['userID', 'user_id'],
  ['XMLNode', 'xmlnode'],
  ['1st', 'param_1st'],
  [' ', 'param_unknown'],
])('the key %j is sent as %s', (key, sent) => {
  expect(sanitizeParamKey(key)).toBe(sent);
});

test.each([
  [' text ', 'text'],
  ['x'.repeat(101), 'x'.repeat(100)],
  ['  ', undefined],
  [0, 0],
  [NaN, undefined],
  [false, 'false'],
  [['a', 2, null, 'b'], 'a,2,b'],
  [[], undefined],
  [{ nested: true }, undefined],
  [null, undefined],
])('the value %j is sent as %j', (value, sent) => {
  expect(sanitizeParamValue(value)).toBe(sent);
});

test.each(['not json', 'null', '[1]', '"text"', '', undefined])('%j holds no properties', (json) => {
  expect(parseProperties(json)).toEqual({});
});
