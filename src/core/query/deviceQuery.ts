/**
 * The `networkMode` of queries that read the device: its database, its files, its storage.
 * By default the cache holds every query back until there is a connection.
 */
export const deviceNetworkMode = 'always';
