import { globSync } from 'node:fs';
import { format } from 'node:util';
import type { TestInstance } from 'test-renderer';
import { routes } from '@/core/navigation/routes';
import { addressOf, routeTable as browserTable } from '../../e2e/routeTable';
import { TestService } from '../../e2e/service';
import { network } from './network';
import { endApp, openLink, type RunningApp, startApp, wipePhone } from './phone';
import { type Content, routeTable, type Sheet, type Visit } from './routeTable';
import { listScreenFaults } from './screenFaults';

const visits = Object.entries(routeTable).flatMap(([route, row]) =>
  [row].flat().map((visit) => [route, visit] as const),
);

const HARMLESS_LOGS = [
  // Answers and timers come when they will, as on a phone.
  /not wrapped in act\(/,
  // The lists' hints on row sizes and on sizes that come late: here both are guessed, and given between two checks.
  /No unused container available/,
  /bootstrap initial scroll aborted/,
];

let service: TestService;
let app: RunningApp;
/** One run of the app serves all visits, since a start takes seconds. Only a visit that fails spoils it for the next. */
let isSpoilt = false;
const logged: string[] = [];

beforeAll(async () => {
  service = await TestService.start();
  network.serviceOrigin = service.origin;
  for (const level of ['error', 'warn'] as const) {
    jest.spyOn(console, level).mockImplementation((...parts) => {
      const line = format(...parts);
      if (!HARMLESS_LOGS.some((pattern) => pattern.test(line))) logged.push(line);
    });
  }
}, 60_000);
afterAll(async () => {
  await endApp();
  await service.stop();
});

const findAll = (content: Content) => [
  ...app.screen.queryAllByLabelText(content),
  ...app.screen.queryAllByText(content),
];
const isShown = (content: Content) => findAll(content).length > 0;

/** A list takes none until it has measured its rows. */
const takesTouches = ({ props, parent }: TestInstance): boolean =>
  props.pointerEvents !== 'none' && (!parent || takesTouches(parent));

type NavigationState = { index?: number; routes: { name: string; state?: NavigationState }[] };

function listOpenRoutes(state: NavigationState | undefined): string[] {
  const top = state?.routes[state.index ?? 0];
  return top ? [top.name, ...listOpenRoutes(top.state)] : [];
}

/** The route on top, as its file is called: without the router's own root. */
const getRoute = () => listOpenRoutes(app.navigation.getRootState()).slice(1).join('/');

/** Ends at the first error, which says more than the content that it keeps from coming. */
async function waitUntil(check: () => void) {
  const listErrors = () => [...logged, ...app.reports.map(({ stack }) => stack), ...network.failures];
  await app.waitFor(async () => {
    await app.layOut();
    if (listErrors().length > 0) return;
    check();
    expect(network.pending).toBe(0);
  });
  expect(listErrors()).toEqual([]);
}

const see = (route: string, contents: Content[]) =>
  waitUntil(() => {
    const missing = contents.filter((content) => !isShown(content));
    expect({ route: getRoute(), missing }).toEqual({ route, missing: [] });
  });

/** Waits for the content, then checks all that is drawn. */
async function inspect(route: string, contents: Content[]) {
  await see(route, contents);
  expect(listScreenFaults(app.screen.container)).toEqual([]);
}

async function tapAll(route: string, taps: Content[]) {
  for (const tap of taps) {
    await see(route, [tap]);
    await waitUntil(() =>
      expect({ tap, takesTouches: takesTouches(findAll(tap)[0]!) }).toEqual({ tap, takesTouches: true }),
    );
    await app.fireEvent.press(findAll(tap)[0]!);
  }
}

async function closeByBack(route: string, contents: Content[]) {
  await inspect(route, contents);
  await app.pressBack();
  await waitUntil(() => expect({ route: getRoute(), left: contents.filter(isShown) }).toEqual({ route, left: [] }));
}

async function openAndClose(route: string, { holds, taps = [], shows, below }: Sheet) {
  expect(shows.filter(isShown)).toEqual([]);
  if (holds) await app.fireEvent(findAll(holds)[0]!, 'longPress');
  await tapAll(route, taps);
  await closeByBack(route, shows);
  if (below) await closeByBack(route, below);
}

async function startAfresh(link?: string) {
  await endApp();
  logged.length = 0;
  network.failures.length = 0;
  app = await startApp(link);
  isSpoilt = false;
}

const getAddress = (name: string) => addressOf([browserTable[name]!].flat()[0]!);

async function walk(
  name: string,
  { arrange, path = getAddress(name), taps = [], shows, sheets = [], leadsTo, asGuest }: Visit,
) {
  if (isSpoilt) await startAfresh();
  isSpoilt = true;
  const route = leadsTo ?? name;
  if (arrange) await app.act(async () => arrange());
  await openLink(`vellumtrove://${path}`);
  await tapAll(route, taps);
  await inspect(route, shows);
  for (const sheet of sheets) await openAndClose(route, sheet);

  await app.act(async () => app.router.dismissTo(asGuest ? routes.authEntry() : routes.home()));
  await see(asGuest ? 'auth-entry' : '(auth)/(tabs)/index', []);
  isSpoilt = false;
}

test('the table has a row for every route, and no other', () => {
  const files = globSync('**/*.tsx', { cwd: 'src/routes' }).filter((file) => !file.endsWith('_layout.tsx'));
  const names = files.map((file) => file.replaceAll('\\', '/').replace(/\.tsx$/, ''));
  expect(Object.keys(routeTable).sort()).toEqual(names.sort());
});

// The first start of the app takes as long as compiling it, unless that has been done before.
const FIRST_START_MS = 300_000;

describe('a guest', () => {
  beforeAll(() => startAfresh(), FIRST_START_MS);

  test.each(visits.filter(([, { asGuest }]) => asGuest))('opens %s', walk);
});

describe('mina', () => {
  beforeAll(async () => {
    await wipePhone();
    await startAfresh(`vellumtrove://${routes.login()}`);
    await app.type('Email or Username', 'mina');
    await app.type('Password', 'photocards');
    await app.press('Sign in');
    await see('(auth)/(tabs)/index', [/^Messages/]);
  }, FIRST_START_MS);

  test.each(visits.filter(([, { asGuest }]) => !asGuest))('opens %s', walk);
});
