/** What the platform knows of its connection; a field that it can't tell is missing. */
export type NetworkState = {
  /** Upper case: "WIFI", "CELLULAR", "ETHERNET", "NONE", "UNKNOWN" and the like. */
  type?: string;
  isConnected?: boolean;
  isInternetReachable?: boolean;
};

export type NetworkStateListener = (state: NetworkState) => void;
