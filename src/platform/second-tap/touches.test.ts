/*
 * Moves a mocked clock by hand and checks which touches are held off. The last touch and the holds
 * live in module variables, so each test starts by noting a fresh touch at `spot`.
 */
import { acceptSecondTap, ignoreDoubleTap, ignoreSecondTap, ignoreUnseenDoubleTap, isSecondTap } from './touches';

const spot = { x: 100, y: 700 };
let now: number;
const touch = ({ x, y } = spot) => isSecondTap({ x, y }, now);

beforeEach(() => {
  now = 10_000;
  jest.spyOn(performance, 'now').mockImplementation(() => now);
  // With the last spot forgotten, the next touch can't count as a repeat; it notes `spot` and
  // drops a hold left by the test before.
  acceptSecondTap();
  touch();
});

test('quick touches count while nothing changes', () => {
  now += 100;
  expect(touch()).toBe(false);
});

describe('once something else lies under the finger', () => {
  beforeEach(() => {
    now += 50;
    ignoreSecondTap();
    // The hold was set at 10,050 and lasts to 11,050; the clock now reads 10,700.
    now += 650;
  });

  test('the same spot is held off for a moment, however often it is touched', () => {
    // The second touch lands about 14 away, within the 32 that count as one spot.
    expect([touch(), touch({ x: 110, y: 690 })]).toEqual([true, true]);
    now += 400;
    expect(touch()).toBe(false);
  });

  test('a lesser change does not shorten that', () => {
    ignoreDoubleTap();
    now += 300;
    expect(touch()).toBe(true);
  });

  test('any other spot counts at once', () => {
    expect(touch({ x: 100, y: 600 })).toBe(false);
    // The touch before it ended the hold, so even a repeat at the new spot counts.
    expect(touch({ x: 100, y: 600 })).toBe(false);
  });

  test('a button that is pressed several times in a row counts', () => {
    acceptSecondTap();
    expect(touch()).toBe(false);
  });
});

test('what only a double tap could mean is held off less long', () => {
  ignoreDoubleTap();
  now += 300;
  expect(touch()).toBe(true);
  now += 150;
  expect(touch()).toBe(false);
});

test('after a tap that the app has not seen, the next one may be its second half wherever it lands', () => {
  ignoreUnseenDoubleTap();
  now += 300;
  // Far from `spot`, so only the hold for all spots, which lasts to 10,400, can stop this touch at
  // 10,300.
  expect(touch({ x: 10, y: 10 })).toBe(true);
  now += 150;
  expect(touch({ x: 10, y: 10 })).toBe(false);
});
