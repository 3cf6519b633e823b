import { createContext, useContext } from 'react';

/** Whether start-up is complete: fonts loaded, session settled, language chosen. */
export const AuthStartupReadyContext = createContext(false);

/** False until start-up is complete, and outside the session boundary. */
export const useAuthStartupReady = (): boolean => useContext(AuthStartupReadyContext);
