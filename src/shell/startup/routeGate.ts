import { createContext, use } from 'react';

/** Whether enough is known of the session to choose between the guest screens and the signed-in ones. */
export const RouteGateContext = createContext(false);

export const useRouteGate = () => use(RouteGateContext);
