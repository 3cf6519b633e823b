import { join, resolve } from 'node:path';

const repository = resolve(__dirname, '..');

export type Settings = {
  port: number;
  /** Folder of the web build that is served beside the API. */
  webDir: string;
  /** Folder of this service's own files; never shared by two running services. */
  dataDir: string;
  /** Further web origins that may call the API with a session, such as the development server's. */
  webOrigins: string[];
};

export function readSettings(environment: NodeJS.ProcessEnv): Settings {
  const port = Number(environment.PORT ?? 8080);
  return {
    port,
    webDir: resolve(environment.WEB_DIR ?? join(repository, 'dist')),
    dataDir: resolve(environment.DATA_DIR ?? join(repository, '.cache', `service-${port}`)),
    webOrigins: (environment.WEB_ORIGINS ?? '').split(',').filter(Boolean),
  };
}
