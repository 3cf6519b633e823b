import type * as TestingLibrary from '@testing-library/react-native';
import type * as ExpoRouter from 'expo-router';
import type * as RouterTesting from 'expo-router/testing-library';
import type * as ReactNative from 'react-native';
import type * as Scheduling from '@/features/sync/engine/CollectionSyncScheduler';
import type * as Crashes from '@/platform/crash-reporter';
import type * as Store from '@/platform/key-value-store';
import type * as Notices from '@/platform/notifications/expo-notifications.testing';
import appConfig from '../../app.config';
import { createLayout } from './layout';
import { browse, createSocketClient, networkModules } from './network';

/*
 * Plays what the app's JavaScript finds on a phone: its manifest, its stores, its network, its browser, and links from
 * elsewhere. All that lies above is the app's own and its libraries'.
 */

// Each start of the app loads them anew, which the library's own clean-up doesn't know.
process.env.RNTL_SKIP_AUTO_CLEANUP = 'true';
process.env.EXPO_ROUTER_IMPORT_MODE = 'sync';

// Without a cache, a screen is compiled at its first visit, in the middle of the wait for it.
const SCREEN_WAIT_MS = 45_000;
jest.setTimeout(2 * SCREEN_WAIT_MS);

// An app that has ended waits for nothing any more, and so the tests' end must not wait for its timers.
const startTimer = globalThis.setTimeout as unknown as (...timer: unknown[]) => NodeJS.Timeout;
globalThis.setTimeout = ((...timer: unknown[]) => startTimer(...timer).unref()) as unknown as typeof setTimeout;

// The phone has none. The libraries must get by without it.
Reflect.deleteProperty(globalThis, 'crypto');

const secrets = new Map<string, string>();
const readSecret = (key: string) => secrets.get(key) ?? null;
const writeSecret = (value: string, key: string) => void secrets.set(key, value);

Object.assign(globalThis.expo.modules, networkModules, {
  ExponentConstants: { manifest: appConfig, executionEnvironment: 'bare' },
  ExpoSecureStore: {
    getValueWithKeySync: readSecret,
    getValueWithKeyAsync: async (key: string) => readSecret(key),
    setValueWithKeySync: writeSecret,
    setValueWithKeyAsync: async (value: string, key: string) => writeSecret(value, key),
  },
  ExpoWebBrowser: {
    openBrowserAsync: async (address: string) => {
      void browse(address).then(openLink);
      return { type: 'opened' };
    },
  },
});
jest.doMock('@/platform/splash', () => ({ holdSplash: async () => {}, releaseSplash: async () => {} }));
// Opens the phone's own dialog; the app draws nothing with it.
jest.doMock('@react-native-community/datetimepicker', () => ({}));
jest.doMock('socket.io-client', createSocketClient);
// Background work, the offline copy above all, would begin at a random moment of some other test. Here its turn never comes.
jest.doMock('@/features/sync/engine/CollectionSyncScheduler', () => {
  const actual = jest.requireActual<typeof Scheduling>('@/features/sync/engine/CollectionSyncScheduler');
  class CollectionSyncScheduler extends actual.CollectionSyncScheduler {
    constructor() {
      super({ backgroundStartSpreadMs: Number.MAX_SAFE_INTEGER, random: () => 1 });
    }
  }
  return { CollectionSyncScheduler };
});

type Link = { url: string };
type Tray = typeof Notices.tray;
export type RunningApp = Awaited<ReturnType<typeof launch>>;

let app: RunningApp | undefined;
let linkListeners: ((link: Link) => void)[] = [];
let keptValues = new Map<string, string>();

async function launch(link: string | undefined, arrange?: (tray: Tray) => void) {
  jest.resetModules();

  const { AppState, DeviceEventEmitter, Dimensions, Linking } = require<typeof ReactNative>('react-native');
  AppState.currentState = 'active';
  Linking.getInitialURL = async () => link ?? null;
  Linking.addEventListener = (_type, listener) => {
    linkListeners.push(listener);
    const remove = () => (linkListeners = linkListeners.filter((other) => other !== listener));
    return { remove };
  };
  // Loaded before the router's test tools put a silent one in its place.
  jest.doMock('expo-linking', () => jest.requireActual('expo-linking'));
  require('expo-linking');

  // A copy, so that what an ended run still writes is lost.
  const values = new Map(keptValues);
  keptValues = values;
  jest.doMock('react-native-mmkv', () => ({
    createMMKV: () => ({
      getString: (key: string) => values.get(key),
      set: (key: string, value: string) => void values.set(key, value),
      remove: (key: string) => values.delete(key),
    }),
  }));
  const { keyValueStore: store } = require<typeof Store>('@/platform/key-value-store');

  const { tray } = require<typeof Notices>('@/platform/notifications/expo-notifications.testing');
  arrange?.(tray);

  const { crashReporter } = require<typeof Crashes>('@/platform/crash-reporter');
  const reports: Error[] = [];
  crashReporter.captureException = (error) => void reports.push(error);

  const { getMockContext } = require<typeof RouterTesting>('expo-router/testing-library');
  const { ExpoRoot, router, useNavigationContainerRef } = require<typeof ExpoRouter>('expo-router');
  const library = require<typeof TestingLibrary>('@testing-library/react-native');
  const { act, cleanup, configure, fireEvent, render, renderHook, waitFor } = library;
  configure({ asyncUtilTimeout: SCREEN_WAIT_MS });
  const { result: navigation } = await renderHook(useNavigationContainerRef);
  const screen = await render(<ExpoRoot context={getMockContext('src/routes')} />);

  const layOut = createLayout(Dimensions.get('window'));

  return {
    act,
    waitFor,
    fireEvent,
    screen,
    /** What the app has told the crash reporter. */
    reports,
    /** Tells the views their size. Lists draw no row before that. */
    layOut: () => act(async () => layOut(screen.container)),
    /** The phone's Back button: a modal takes it before the app hears of it. */
    pressBack: async () => {
      const modal = screen.container.queryAll(({ type }) => type === 'Modal').at(-1);
      if (modal) await fireEvent(modal, 'requestClose');
      else await act(async () => DeviceEventEmitter.emit('hardwareBackPress'));
    },
    press: async (name: string | RegExp) => fireEvent.press(await screen.findByRole('button', { name })),
    type: async (label: string, text: string) => fireEvent.changeText(await screen.findByLabelText(label), text),
    navigation: navigation.current,
    router,
    store,
    tray,
    cleanup,
  };
}

/**
 * Starts the app by its icon, or by a link. What an earlier run has stored is still there. Notifications are refused,
 * unless `arrange` says otherwise.
 */
export async function startApp(link?: string, arrange?: (tray: Tray) => void): Promise<RunningApp> {
  await endApp();
  app = await launch(link, arrange);
  return app;
}

/** Ends the app's process. */
export async function endApp(): Promise<void> {
  if (!app) return;
  await app.cleanup();
  app = undefined;
}

/** Leaves a phone on which the app has never run. */
export async function wipePhone(): Promise<void> {
  await endApp();
  secrets.clear();
  keptValues = new Map();
}

/** What the phone does when somebody follows a link of the app while it runs. */
export const openLink = (url: string) =>
  app?.act(async () => {
    for (const listener of linkListeners) listener({ url });
  });
