/** The connection as it was last read. */
export type ConnectionReading = {
  /** Null while unknown, which never counts as offline. */
  networkOnline: boolean | null;
  /** The platform's name of the connection, such as "WIFI". Missing before the first reading. */
  networkType?: string | null;
};

export type MonitoredNetworkStatus = ConnectionReading & { isForeground: boolean };

export type NetworkStatus = MonitoredNetworkStatus & {
  /** In the foreground, and without a connection for a second at least. */
  isOffline: boolean;
  /** Reads the connection at once and gives the fresh `networkOnline`. */
  refreshNetworkState(): Promise<boolean | null>;
};
